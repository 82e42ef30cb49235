/*
 * Answers the calls to the native class "Store": it asks for a payment, notes it and reports it to
 * a listener as a JSON message. The book is one JSON object in the settings, from order to charge,
 * and is read anew for each call, so no copy in memory can grow stale. An order enters it when the
 * sheet runs `pay` and leaves it through Finish; until then TellAgain repeats it.
 */
#include "shop/LocalStore.h"

#include <nlohmann/json.hpp>

#include "engine/JsonExtension.h"
#include "engine/Settings.h"
#include "platform/NativeSide.h"
#include "shop/PurchaseSheet.h"

BIND_RECORD(LocalStore) {
    FIELDS(isSilent);
}

using Json = nlohmann::json;
using Arguments = NativeSide::Arguments;

namespace {
constexpr const char* bookKey = "store_paid";

// Charges by order.
Json ReadBook() {
    return JsonExtension::Parse(Settings::GetText(bookKey, "{}"));
}
void WriteBook(const Json& book) {
    Settings::SetText(bookKey, book.dump());
    Settings::Save();
}

void Tell(const std::string& listener, const std::string& order, int charge, bool isPaid) {
    if (LocalStore::isSilent) return;
    const Json answer{{"order", order}, {"charge", charge}, {"paid", isPaid}};
    NativeSide::SendMessage(listener, "OnPaid", answer.dump());
}

// Order, charge, price, item, name, description, listener.
std::string Ask(const Arguments& arguments) {
    const std::string order = arguments.Text(0), listener = arguments.Text(6);
    const int charge = arguments.Int(1);
    PurchaseSheet::Offer offer{arguments.Int(3), arguments.Text(4), arguments.Text(5), 0};
    offer.money = values::Parse<float>(arguments.Text(2));
    const auto pay = [order, charge] {
        Json book = ReadBook();
        book[order] = charge;
        WriteBook(book);
    };
    // Looks into the book only when the answer is given, so `paid` is true only if the order
    // stands there by then.
    const auto answer = [=] { Tell(listener, order, charge, ReadBook().contains(order)); };
    // If the sheet does not take the offer, the listener still hears at once instead of waiting.
    if (!PurchaseSheet::Ask(offer, pay, answer)) answer();
    return "";
}

std::string Finish(const Arguments& arguments) {
    Json book = ReadBook();
    // Erasing an order that is not in the book changes nothing, so finishing twice has the same
    // result as once.
    book.erase(arguments.Text(0));
    WriteBook(book);
    return "";
}

// Speaks again of all that was paid and not finished.
std::string TellAgain(const Arguments& arguments) {
    const Json book = ReadBook();
    for (const auto& [order, charge] : book.items())
        Tell(arguments.Text(0), order, charge.get<int>(), true);
    return "";
}

[[maybe_unused]] const bool isThere = NativeSide::Register(
    "Store", {{"ask", Ask},
              {"finish", Finish},
              {"giveBack", Finish},  // no money was spent
              {"tellAgain", TellAgain},
              {"isPaid", [](const Arguments& arguments) {
                   const bool isPaid = ReadBook().contains(arguments.Text(0));
                   return std::string(isPaid && !LocalStore::isSilent ? "1" : "0");
               }}});
}  // namespace

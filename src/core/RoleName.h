// The driver characters: in the order of this list the drivers 0, 2, 4, 1, 3 and the golden one.
#pragma once

enum class RoleName { 犀犀王 = 1, 朵可 = 2, 蓓蓓 = 3, 阿木木 = 4, 钢豆 = 5, 黄金棉铃仔 = 6 };

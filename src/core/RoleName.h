// The driver characters.
#pragma once

enum class RoleName { 犀犀王 = 1, 朵可 = 2, 蓓蓓 = 3, 阿木木 = 4, 钢豆 = 5, 黄金棉铃仔 = 6 };

#!/usr/bin/env bash
# Every check of the project: types and form, rules, then the built game in a browser.
set -euo pipefail
cd "$(dirname "$0")/.."
bash tools/setup.sh browser
npm run --silent check
npx vitest run
npm run --silent build
npx vitest run --config vitest.browser.config.ts

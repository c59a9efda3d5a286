#!/usr/bin/env bash
# Runs all checks: types and formatting, unit tests, then the tests of the built game in a browser.
set -euo pipefail
cd "$(dirname "$0")/.."
bash tools/setup.sh browser
npm run --silent check
npx vitest run
npm run --silent build
npx vitest run --config vitest.browser.config.ts

/**
 * How long the tenth stacked page takes to open beside the first, taken on the navigation page of a running development
 * server. Run by hand, `npx tsx tools/bench/navigation.ts [address]`: the figures depend on the computer.
 */
import { chromium, type Page } from '@playwright/test';
import { findBrowser } from '../browser.mjs';

const ADDRESS = process.argv[2] ?? 'http://localhost:8081';
const ROUNDS = 9;
const LIMIT = 3;

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** From the call to the mounted page, for ten pages one above the other. */
async function openTen(page: Page): Promise<number[]> {
  return page.evaluate(async () => {
    // oxlint-disable-next-line typescript/no-explicit-any -- what the page shows to the console
    const { ShowStackViewer, GoMain, Trial } = (globalThis as any).navigation;
    const settled = () => new Promise((resolve) => setTimeout(resolve, 500));
    const times: number[] = [];
    for (let level = 1; level <= 10; level++) {
      const start = performance.now();
      await new Promise((onStacked) => ShowStackViewer({ Screen: Trial, title: `Page ${level}`, onStacked }));
      times.push(performance.now() - start);
      await settled();
    }
    GoMain();
    await settled();
    return times;
  });
}

async function main(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findBrowser().browser });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // The compiler marks functions with this helper, which the page does not have.
  await page.addInitScript('globalThis.__name = (fn) => fn');
  // Someone saving a file must not reload the page in the middle.
  await page.routeWebSocket(/./, () => {});
  await page.goto(`${ADDRESS}/?navigation`);
  await page.waitForFunction(() => 'navigation' in window && 'Trial' in (window.navigation as object));
  const rounds: number[][] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await openTen(page));
  const [first, tenth] = [0, 9].map((index) => median(rounds.map((times) => times[index])));
  const ratio = tenth / first;
  console.log(
    `${ratio <= LIMIT ? 'ok  ' : 'SLOW'} Opening the tenth page: ${ratio.toFixed(2)} times as long as the first (at most ${LIMIT})`,
  );
  await browser.close();
}

void main();

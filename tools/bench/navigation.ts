/**
 * How long the tenth stacked page takes to open beside the first, taken on the navigation page.
 */
import type { Page } from '@playwright/test';
import { median, sayRatio } from './shared/compare';
import { openDevelopmentPage } from './shared/openApp';

const ROUNDS = 9;
const LIMIT = 3;

/** From the call to the mounted page, for ten pages one above the other. */
async function openTen(page: Page): Promise<number[]> {
  return page.evaluate(async () => {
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
  const { page, close } = await openDevelopmentPage('navigation', 'navigation');
  await page.waitForFunction(() => 'Trial' in (window.navigation as object));
  const rounds: number[][] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await openTen(page));
  const [first, tenth] = [0, 9].map((index) => median(rounds.map((times) => times[index])));
  sayRatio('Opening the tenth page beside the first', LIMIT, tenth, first);
  await close();
}

void main();

/**
 * Ratios that keep the toolkit quick on long texts, long lists and full screens, taken on the toolkit
 * page.
 */
import type { Page } from '@playwright/test';
import { compareTimes, say } from './shared/compare';
import { openDevelopmentPage } from './shared/openApp';

const ROUNDS = 15;

/** A larger size beside a smaller one. */
const compare = (name: string, limit: number, measure: (size: number) => Promise<number>, [small, large]: number[]) =>
  compareTimes(
    name,
    limit,
    () => measure(large),
    () => measure(small),
    ROUNDS,
  );

/* The functions below run in the page, where `window.toolkit` holds every export. */

const readMarkup = (page: Page, piece: string) => (times: number) =>
  page.evaluate(
    ([text, count]) => {
      const { ReadMarkup } = (window as any).toolkit;
      const long = (text as string).repeat(count as number);
      const start = performance.now();
      for (let i = 0; i < 300; i++) ReadMarkup(long);
      return performance.now() - start;
    },
    [piece, times],
  );

/** Looks texts up in the app's own table, whose groups hold `size` times as many entries. */
const lookUpTexts = (page: Page) => (size: number) =>
  page.evaluate((times) => {
    const { APP_TEXT, SetLocalization } = (window as any).foundation;
    const table = APP_TEXT();
    const larger = (group: object): any => {
      const entries = Object.entries(group).flatMap(([key, value]) =>
        Array.from({ length: times }, (_, copy) => [copy ? `${key}_${copy}` : key, value]),
      );
      // Engines keep small records in a form of their own; after a removal they use that of large ones for both.
      const record = Object.fromEntries([['removed', 0], ...entries]);
      delete record.removed;
      return record;
    };
    const { APP_COMMON } = table;
    SetLocalization(larger({ ...table, APP_COMMON: larger({ ...APP_COMMON, BUTTON: larger(APP_COMMON.BUTTON) }) }));
    const names = Object.keys(APP_COMMON.BUTTON);
    const start = performance.now();
    for (let i = 0; i < 100_000; i++) APP_TEXT('APP_COMMON', 'BUTTON', names[i % names.length]);
    const time = performance.now() - start;
    SetLocalization(table);
    return time;
  }, size);

/** Ten refreshes of one button, each up to its new text on the page, with `others` more buttons there. */
async function refreshButton(page: Page, others: number): Promise<number> {
  return page.evaluate(async (count) => {
    const { React, draw, ShowColorButton } = (window as any).toolkit;
    const button = (index: number) => ShowColorButton({ text: `${index}`, key: `SPEED_${index}` });
    // In rows of ten, as on a screen: React looks at all children of one parent when one of them changes.
    const rows = Array.from({ length: count / 10 }, (_, row) =>
      React.createElement(
        'div',
        { key: row },
        ...Array.from({ length: 10 }, (_, index) => button(row * 10 + index + 1)),
      ),
    );
    draw(React.createElement('div', { id: 'speed' }, button(0), React.createElement('div', null, rows)));
    while (document.querySelectorAll('#speed button').length !== count + 1) await new Promise(requestAnimationFrame);
    const first = document.querySelector('#speed button')!;
    const refresh = async (text: string) => {
      const changed = new Promise<void>((resolve) => {
        const observer = new MutationObserver(() => {
          observer.disconnect();
          resolve();
        });
        observer.observe(first, { subtree: true, childList: true, characterData: true });
      });
      (window as any).foundation.ForceUpdateItemPresenterReference({
        itemKey: 'SPEED_0',
        componentName: 'COLOR_BUTTON',
        props: { text },
      });
      await changed;
    };
    // Ten at a time, since a page's clock is coarse. The first ones wait for what the browser still has to do for the new
    // buttons, some others for the next picture: the median is without both.
    const times: number[] = [];
    for (let round = 0; round < 15; round++) {
      const start = performance.now();
      for (let index = 0; index < 10; index++) await refresh(`new ${round} ${index}`);
      times.push(performance.now() - start);
    }
    draw(null);
    return times.sort((a, b) => a - b)[7];
  }, others);
}

/** From the drawing of a list to its first row on the page. */
async function drawList(page: Page, rows: number): Promise<number> {
  return page.evaluate(async (count) => {
    const { React, draw, OvRecyclerList, StyledText } = (window as any).toolkit;
    const data = Array.from({ length: count }, (_, id) => ({ id }));
    const renderItem = ({ id }: { id: number }) => React.createElement(StyledText, null, `row ${id}.`);
    const list = React.createElement(OvRecyclerList, { data, itemHeight: 50, renderItem });
    const start = performance.now();
    draw(React.createElement('div', { id: 'speed', style: { height: 600, display: 'flex' } }, list));
    while (!document.getElementById('speed')?.textContent?.includes('row 0.')) await new Promise((r) => setTimeout(r));
    const time = performance.now() - start;
    draw(null);
    while (document.getElementById('speed')) await new Promise((r) => setTimeout(r));
    return time;
  }, rows);
}

/** How often 100 timer texts are drawn during three ticks that do not change them. */
async function idleTimers(page: Page): Promise<number> {
  return page.evaluate(async () => {
    const { React, draw, TimerText, SetTimerKey, ResetTimerKey } = (window as any).toolkit;
    const keys = Array.from({ length: 100 }, (_, index) => `SPEED_${index}`);
    keys.forEach((timerKey) => SetTimerKey({ timerKey, offset: 7200 }));
    let drawn = 0;
    const { render } = TimerText.prototype;
    TimerText.prototype.render = function count(this: unknown) {
      drawn++;
      return render.call(this);
    };
    const texts = keys.map((timerKey) => React.createElement(TimerText, { key: timerKey, timerKey, format: 'H' }));
    draw(texts);
    while (drawn < 100) await new Promise((resolve) => setTimeout(resolve, 500));
    drawn = 0;
    await new Promise((resolve) => setTimeout(resolve, 3000));
    keys.forEach((timerKey) => ResetTimerKey({ timerKey }));
    draw(null);
    return drawn;
  });
}

async function main(): Promise<void> {
  const { page, close } = await openDevelopmentPage('toolkit=none', 'toolkit');

  const run = '[@C=green@W=bold~[App Function]] and plain {"a":[1]} text ';
  await compare('Reading a text ten times as long', 15, readMarkup(page, run.repeat(50)), [1, 10]);
  const unfinished = '[@C=red~abc '.repeat(200);
  await compare('Reading unfinished runs, ten times as many', 15, readMarkup(page, unfinished), [1, 10]);
  await compare('Looking up a text in a table ten times as large', 1.3, lookUpTexts(page), [1, 10]);
  await compare('Refreshing a button among 1,000 instead of 10', 1.5, (size) => refreshButton(page, size), [10, 1000]);
  await compare('First drawing of 5,000 rows instead of 500', 1.5, (size) => drawList(page, size), [500, 5000]);
  const drawn = await idleTimers(page);
  say(drawn === 0, `100 timer texts that do not change: drawn ${drawn} times in three ticks`);
  await close();
}

void main();

/** The map with many vehicles: what dragging, selecting and a new answer cost, and what stays behind after many visits. */
import type { Page } from '@playwright/test';
import { command, START as HERE } from '../../e2e/journey';
import { readZones, zonesInView } from '../../src/map/rules/zones';
import { median, say, sayRatio } from './shared/compare';
import { openApp } from './shared/openApp';

declare global {
  interface Window {
    frameTimes: number[];
  }
}

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/**
 * Lays the vehicles out in rows of 40 around the rider. 1000 of them fill 25 rows, from 12 steps
 * on one side to 12 on the other. Number 500049 is in the lists of 50 and of 1000 alike, so
 * `openWith` can wait for it in both.
 */
const vehicles = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: 500_000 + index,
    scooter_number: String(500_000 + index),
    is_activated: true,
    lat: HERE.latitude + ((index % 40) - 20) * 0.0001,
    lng: HERE.longitude + (Math.floor(index / 40) - 12) * 0.0002,
    battery: index % 100,
    model_info: { id: 10 },
  }));

/**
 * Gives the median time of ten turns, but the highest count of parts drawn again, so that one bad
 * turn shows. The ids 500010 to 500020 exist in both lists.
 */
async function selecting(page: Page): Promise<{ time: number; redrawn: number }> {
  const times: number[] = [];
  let redrawn = 0;
  for (let turn = 0; turn < 10; turn++) {
    const taken = await page.evaluate(async (id) => {
      window.drawn = [];
      const start = performance.now();
      window.foundation.ExcuteAppFunction(`SetKivoMarkerState_${id}`, { selected: true });
      window.foundation.ExcuteAppFunction(`SetKivoMarkerState_${id + 1}`, { selected: false });
      // The timeout inside the frame callback runs after that frame was handled, so the time
      // includes drawing the change and not only the two calls.
      await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve, 0)));
      return { time: performance.now() - start, redrawn: window.drawn.filter(({ isOnMap }) => isOnMap).length };
    }, 500_010 + turn);
    times.push(taken.time);
    redrawn = Math.max(redrawn, taken.redrawn);
  }
  return { time: median(times), redrawn };
}

/**
 * Drags by 60 px to the right and 120 down while the page notes the time between its frames. It
 * needs an app opened with `watches`, since it reads `drawn`.
 */
async function dragging(page: Page): Promise<{ frames: number[]; redrawn: number }> {
  await page.evaluate(() => {
    window.frameTimes = [];
    window.drawn = [];
    let last = performance.now();
    const next = (now: number) => {
      window.frameTimes.push(now - last);
      last = now;
      if (window.frameTimes.length < 120) requestAnimationFrame(next);
    };
    requestAnimationFrame(next);
  });
  await page.mouse.move(195, 300);
  await page.mouse.down();
  for (let step = 1; step <= 60; step++) await page.mouse.move(195 + step, 300 + step * 2);
  // Read before the button is released, so that what the map does afterwards is not in the
  // figures. The first interval began between two frames and is left out.
  const result = await page.evaluate(() => ({
    frames: window.frameTimes.slice(1),
    redrawn: window.drawn.filter(({ isOnMap }) => isOnMap).length,
  }));
  await page.mouse.up();
  return result;
}

/**
 * Gives the time of 20 searches among `count` small triangles. They start 0.01 degrees of
 * longitude apart, from 100 on, and begin again after 5000: zones 2705 and 7705 both start at
 * 127.05.
 */
function areas(count: number): number {
  const ring = (at: number) => [
    [at, 37],
    [at + 0.01, 37],
    [at + 0.01, 37.01],
  ];
  const zones = readZones({
    no_parking_zones: Array.from({ length: count }, (_, id) => ({ id, bounds: ring(100 + (id % 5000) / 100) })),
  });
  const bounds = { min_lat: 37, min_lng: 127, max_lat: 37.1, max_lng: 127.1 };
  const least = { serviceAreas: 0, noParkingZones: 0, geoFenceAreas: 0 };
  const times = Array.from({ length: 50 }, () => {
    const start = performance.now();
    // One search is too short for the clock, so 20 are timed together. Only the ratio of two such
    // figures is used.
    for (let turn = 0; turn < 20; turn++) zonesInView(zones, bounds, 16, least);
    return performance.now() - start;
  });
  return median(times);
}

async function main(): Promise<void> {
  // Runs before the browser is opened, so that it takes no time from this. Looking at every zone
  // once would cost about ten times as much, which the limit of 15 allows; comparing each with
  // each would cost about a hundred times.
  const [few, many] = [areas(1000), areas(10_000)];
  say(many <= few * 15, `areas in view among ten times as many take ${(many / few).toFixed(1)} times as long`);

  const { page, service, close } = await openApp({ watches: true });
  const start = page.getByText('Start', { exact: true });
  await start.click({ trial: true });
  await pause(4000);

  // The answer is set before the map opens, since the map asks for its vehicles then.
  const openWith = async (count: number) => {
    const response = { list: vehicles(count), type: 'vehicles' };
    await page.request.post(`${service}/tester/faults`, {
      data: { name: 'GET_MARKER_LIST_IN_BOUND', response, times: 1000 },
    });
    await command(page, 'NavigationGo', { screenName: 'MapScreen' });
    await page.getByRole('button', { name: '500049', exact: true }).waitFor();
    await pause(1500);
  };
  const leave = async () => {
    await page.goBack();
    // Waits until nothing covers the home any more, so the next visit starts from the same state.
    await start.click({ trial: true });
  };

  await openWith(50);
  const amongFew = await selecting(page);
  // Only the second drag is kept, as with the 1000 vehicles below, so that both figures are taken
  // alike.
  await dragging(page);
  const small = await dragging(page);
  await leave();
  await openWith(1000);
  const amongMany = await selecting(page);
  say(
    amongMany.time <= amongFew.time * 3 && amongMany.redrawn <= 6,
    `selecting takes ${amongMany.time.toFixed(1)} ms among 1000, ${amongFew.time.toFixed(1)} among 50; ${amongMany.redrawn} parts drawn again`,
  );

  // Counts the changes inside the map while it loads the same vehicles once more. The answer set
  // by `openWith` is still the same, so nothing should have to be touched.
  const changes = await page.evaluate(async () => {
    let count = 0;
    const observer = new MutationObserver((records) => (count += records.length));
    // The home below goes on moving.
    observer.observe(document.querySelector('.maplibregl-map')!, { subtree: true, childList: true, attributes: true });
    window.foundation.ExcuteAppFunction('LoadLocationItems');
    await new Promise((resolve) => setTimeout(resolve, 2000));
    observer.disconnect();
    return count;
  });
  say(changes === 0, `an equal answer changes the page ${changes} times`);

  // The first drag lets go of the rider, which the my-location button shows.
  await dragging(page);
  await pause(2000);
  const { frames, redrawn } = await dragging(page);
  sayRatio('A frame while 1000 vehicles are dragged beside 50', 1.5, median(frames), median(small.frames));
  say(redrawn === 0, `dragging draws ${redrawn} parts again`);
  await leave();

  const left = await page.context().newCDPSession(page);
  await left.send('Performance.enable');
  const weigh = async () => {
    // Without this, nodes that nobody refers to any more would count as left behind.
    await left.send('HeapProfiler.collectGarbage');
    const { metrics } = await left.send('Performance.getMetrics');
    return ['Nodes', 'JSEventListeners'].map((name) => metrics.find((metric) => metric.name === name)?.value ?? 0);
  };
  let early: number[] = [];
  for (let visit = 1; visit <= 20; visit++) {
    await openWith(50);
    await leave();
    // The first visits may leave things that are made once and kept, so the count starts from the
    // third.
    if (visit === 3) early = await weigh();
  }
  const late = await weigh();
  // One node left behind by each visit would make 17 more between the two weighings, over the 10
  // allowed.
  say(
    late.every((value, index) => value <= early[index] + 10),
    `nodes and listeners after 3 visits ${early.join(', ')}, after 20 ${late.join(', ')}`,
  );
  await close();
}

void main();

/** What stays in memory when a rider opens the same pages and rides again and again. */
import { command, endButton, logIn, startRide } from '../../e2e/journey';
import { say } from './shared/compare';
import { openApp } from './shared/openApp';

/** The memory is weighed after so many rounds. */
const ROUNDS = [3, 12, 21, 30];
const LIMIT = 1.1;
/** The machine code that the browser makes of what runs often counts as memory as well, and grows for a hundred rounds. */
const WITHOUT_COMPILERS = ['--js-flags=--no-opt --no-maglev --no-sparkplug'];

async function main(): Promise<void> {
  const { page, close } = await openApp({ flags: WITHOUT_COMPILERS });
  const home = page.getByText('Check on Map');
  await home.click({ trial: true });
  await logIn(page);

  const round = async () => {
    await command(page, 'NavigationGo', { screenName: 'MapScreen' });
    await page.getByRole('button', { name: '123456', exact: true }).waitFor();
    await command(page, 'GoMain');
    await command(page, 'NavigateQRScanView');
    await page.getByText('Enter Number').waitFor();
    await command(page, 'GoMain');

    await startRide(page);
    await endButton(page).click();
    await page.getByRole('button', { name: 'Take Photo' }).click();
    await page.getByText('Ride Result').waitFor();
    await command(page, 'GoMain');

    await command(page, 'NavigateSubPage', { menuKey: 'MyPage_PaymentMethodsManagement' });
    await page.getByText('Add New Card').waitFor();
    await command(page, 'GoMain');
    await home.click({ trial: true });
  };

  const browser = await page.context().newCDPSession(page);
  const weigh = async () => {
    await browser.send('HeapProfiler.collectGarbage');
    const { usedSize } = await browser.send('Runtime.getHeapUsage');
    return usedSize / 1e6;
  };
  const weights: number[] = [];
  for (let count = 1; count <= ROUNDS.at(-1)!; count++) {
    await round();
    if (ROUNDS.includes(count)) weights.push(await weigh());
  }
  const ratio = weights.at(-1)! / weights[0];
  const figures = weights.map((weight) => weight.toFixed(1)).join(', ');
  say(ratio <= LIMIT, `${figures} MB after ${ROUNDS.join(', ')} rounds: ratio ${ratio.toFixed(2)} (at most ${LIMIT})`);
  await close();
}

void main();

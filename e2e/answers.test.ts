/*
 * Takes a new rider through a whole day, once for each form of answers, and gathers every text on
 * the way that only a programmer would understand. The steps share one page and one rider and
 * build on each other: the sign-up comes first, and the ride leaves the fare by which the report
 * finds it. At the end the gathered texts and the errors both have to be empty.
 */
import type { Page } from '@playwright/test';
import {
  addCard,
  closeRidingGuide,
  comeBack,
  endButton,
  expect,
  popup,
  press,
  test,
  tester,
  typeInto,
  typeVehicle,
  type Site,
} from './journey';

// Recording the moving picture of the camera would take longer than the whole day.
test.use({ locale: 'en-KR', trace: 'off' });

const MOBILE = '01055550002';
/**
 * The ride lasts 600 seconds. Its fare of 1200 and the return cost of 2000 make the 3,200 that
 * `payDebt` looks for on the screen.
 */
const DEBT = { scooter: '123456', start: 1_798_860_000, end: 1_798_860_600, fare: 1200, returnCost: 2000 };

/**
 * Pages can lie over each other with buttons of the same name, and the last in the document is
 * taken.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

declare global {
  interface Window {
    slips: string[];
  }
}

/** Notes every text on the screen that is none for riders, however short it shows. */
async function watchTexts(page: Page) {
  // The script runs in each new document before those of the page, so the list exists before the
  // first text does. It also starts empty again with each load.
  await page.addInitScript(() => {
    window.slips = [];
    // The text of an element includes that of everything within it, so a look at an added node
    // covers its whole branch.
    const look = ({ nodeName, parentNode, textContent: text }: Node) => {
      // The parent counts too, since the added node can be the bare text inside a style or script.
      const isCode = [nodeName, parentNode?.nodeName].some((name) => name === 'STYLE' || name === 'SCRIPT');
      // The word borders let a word such as "annulled" pass, while "null" on its own is noted.
      if (text && !isCode && /NO_TEXT|undefined|\bnull\b|NaN|%s|\[object|Invalid/.test(text)) window.slips.push(text);
    };
    const watcher = new MutationObserver((changes) => {
      for (const { target, addedNodes, type } of changes) {
        // A text changed in place adds no node, so the changed node itself is looked at.
        if (type === 'characterData') look(target);
        addedNodes.forEach(look);
      }
    });
    // The document is watched rather than its body, which does not exist yet when this runs.
    watcher.observe(document, { subtree: true, childList: true, characterData: true });
  });
}

async function signUp(page: Page) {
  await page.getByText('Start', { exact: true }).click();
  await typeInto(page, 'Phone Number', MOBILE);
  await press(button(page, 'OK'), page.getByText('Agree all'));
  await page.getByText('Agree all').click();
  await button(page, 'Agree and continue').click();
  // As many boxes as the code has digits.
  await typeInto(page, 'Please enter the verification code', '1234');
  await typeInto(page, 'mail-address', 'new.rider@kivo.example');
  await press(button(page, 'OK'), page.getByText('Email verification'));
  await typeInto(page, 'Please enter the verification code', '1234');
  await expect(page.getByText(/^Rider \d+/)).toBeInViewport();
}

async function ride(page: Page, site: Site) {
  await press(page.getByText('QR Scan'), page.getByText('Register', { exact: true }));
  await press(page.getByText('Register', { exact: true }), page.getByText('Add New Card'));
  await addCard(page, '4111111111111234');
  await typeVehicle(page);
  await press(button(page, 'Later'), page.getByText('17 Km/h'));
  await button(page, 'OK').click();
  await closeRidingGuide(page);
  await press(button(page, 'Start Ride'), endButton(page));
  // The test has stopped the clock, so time passes for the ride only here. That makes the fare
  // below the same in every run.
  await tester(page, site, 'clock', { add: 130 });
  await press(button(page, 'Lock'), popup(page));
  // The first Lock only opens the question, this one answers it.
  await popup(page).getByRole('button', { name: 'Lock' }).click();
  await expect(page.getByText('Pausing')).toBeInViewport();
  await press(endButton(page), popup(page));
  await press(popup(page).getByRole('button', { name: 'End' }), button(page, 'Take Photo'));
  await press(button(page, 'Take Photo'), page.getByText('Total Fare'));
  await expect(page.getByText('₩1,600')).toHaveCount(2);
  await button(page, 'Home').click();
}

async function payDebt(page: Page, site: Site) {
  await tester(page, site, `riders/${MOBILE}`, { debt: DEBT });
  // The debt is set behind the back of the open app, which shows it once the rider comes back.
  await comeBack(page, site, () => expect(page.getByText('-3,200C')).toBeInViewport({ timeout: 5000 }));
  await press(page.getByText('QR Scan'), page.getByText('Pay', { exact: true }));
  await press(page.getByText('Pay', { exact: true }), button(page, 'Pay Off Balance'));
  await press(button(page, 'Pay Off Balance'), page.getByText('Payment Successful'));
  await press(button(page, 'OK'), page.getByText('Scan QR code to Ride'));
  await page.goBack();
}

async function buyPass(page: Page) {
  await press(page.getByRole('button', { name: 'Menu' }), page.getByText('Booster'));
  await press(page.getByText('Booster'), page.getByText('Ride pack'));
  await press(page.getByText('Ride pack'), button(page, 'Purchase'));
  await page.getByRole('checkbox').last().click();
  await press(button(page, 'Purchase'), page.getByText('Payment Completed'));
  await button(page, 'Close').click();
  await page.getByText('History').click();
  // Exactly one entry shows that the purchase is listed and was not made twice.
  await expect(page.getByText('Ride pack')).toHaveCount(1);
  await page.goBack();
}

async function report(page: Page) {
  await press(page.getByRole('button', { name: 'Menu' }), page.getByText('Report Malfunction'));
  await press(page.getByText('Report Malfunction'), page.getByText('Select ride history'));
  // The fare that `ride` ended with picks out the ride, so a change of the time there changes this
  // text too.
  await press(page.getByText('Select ride history'), page.getByText('₩1,600'));
  await press(page.getByText('₩1,600'), page.getByText('123456'));
  await page.getByText('Brake').click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Take Photo').click();
  await (await chooser).setFiles('src/res/app/icon.png');
  await press(button(page, 'Submit'), popup(page));
}

/** An operator's service may leave out what is empty, or write numbers and records as text. */
for (const form of ['lean', 'texts']) {
  test(`a rider's first day with a service whose answers are ${form}`, async ({ page, site, errors }) => {
    // All steps run in one test and share this limit of 400 seconds.
    test.setTimeout(400_000);
    await tester(page, site, 'reset');
    await tester(page, site, 'form', { form });
    await tester(page, site, 'clock', { stopped: true });
    // This has to stand before the page is opened, as it works only for documents loaded
    // afterwards.
    await watchTexts(page);
    await page.goto('/');
    await signUp(page);
    await ride(page, site);
    await payDebt(page, site);
    await buyPass(page);
    await report(page);
    // Both lists are compared at once, so that a failure shows the texts and the errors together.
    expect([await page.evaluate(() => window.slips), errors]).toEqual([[], []]);
  });
}

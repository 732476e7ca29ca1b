/** What other browsers do otherwise, played in this one. */
import { command, expect, logIn, openHome, press, test, tester, typeInto } from './journey';

// The tests find buttons and fields by their English texts.
test.use({ locale: 'en-KR' });

test('whoever has allowed everything gets in and is not asked again, whatever the browser says of it', async ({
  page,
  site,
}) => {
  await tester(page, site, 'reset');
  await page.addInitScript(() => {
    // The browser goes on saying "prompt" even after the rider has agreed, so the app cannot rely
    // on this answer to know that it has asked.
    navigator.permissions.query = async () => ({ state: 'prompt' }) as PermissionStatus;
  });
  await page.goto('/');
  const start = page.getByText('Start', { exact: true });
  const agree = page.getByText('Agree', { exact: true });
  await agree.click();
  await start.click({ trial: true });
  // The false answer is put in place again on the reload, so only something the app has kept
  // itself can spare the rider the question.
  await page.reload();
  await start.click({ trial: true });
  // This comes after the trial click because a page not yet drawn would have no such button
  // either.
  await expect(agree).toHaveCount(0);
});

test('what sends a form stays above the keyboard', async ({ page, site }) => {
  const KEYBOARD = 336;
  await page.setViewportSize({ width: 390, height: 844 });
  // The function is sent to the page as text and cannot see the constants of the test, so the
  // height goes along as an argument.
  await page.addInitScript((keyboard) => {
    // The browser's own getter is kept, since the new one takes the keyboard off its result.
    const height = Object.getOwnPropertyDescriptor(VisualViewport.prototype, 'height')!;
    const isTyping = () => document.activeElement?.matches('input, textarea');
    Object.defineProperty(VisualViewport.prototype, 'height', {
      get(this: VisualViewport) {
        return height.get!.call(this) - (isTyping() ? keyboard : 0);
      },
    });
    for (const name of ['focusin', 'focusout']) {
      // No real keyboard opens, so the browser would report no change. The event comes 250 ms
      // after the focus moves, like that of a keyboard which takes time to slide in.
      addEventListener(name, () => setTimeout(() => visualViewport?.dispatchEvent(new Event('resize')), 250));
    }
  }, KEYBOARD);
  const bottomOf = async (name: string) => {
    // The box is null while the button is not on the screen, and the polls below then simply try
    // again.
    const box = await page.getByRole('button', { name, exact: true }).boundingBox();
    return box && Math.round(box.y + box.height);
  };
  await openHome(page, site);
  await press(page.getByText('Start', { exact: true }), page.getByText('Enter your phone number'));
  // 844 less 336 leaves 508, and the button has to end exactly there. The field has the focus
  // without a click, and the poll bridges the delay of the event.
  await expect.poll(() => bottomOf('OK')).toBe(844 - KEYBOARD);
  await page.goBack();

  await logIn(page);
  await press(page.getByLabel('Menu'), page.getByRole('button', { name: 'Report Malfunction' }));
  const reason = page.locator('textarea');
  await press(page.getByRole('button', { name: 'Report Malfunction' }), page.getByText('Please upload photos'));
  await reason.click();
  await expect.poll(() => bottomOf('Submit')).toBeLessThanOrEqual(844 - KEYBOARD);
  await reason.blur();
  // Without the keyboard the button goes below 508 again, which shows that it had moved and was
  // not up there all along.
  await expect.poll(() => bottomOf('Submit')).toBeGreaterThan(844 - KEYBOARD);

  // Between the bars of a phone's browser there is no room for both, and the rider has to see what he types.
  await page.setViewportSize({ width: 390, height: 664 });
  await reason.click();
  const title = page.getByText('Please give us more details');
  // Only 664 less 336, that is 328 pixels, remain, so the title has to move close to the top.
  await expect.poll(async () => (await title.boundingBox())?.y).toBeLessThan(90);
  // The late event could still push the title away, so the last check waits until well after it.
  await page.waitForTimeout(500);
  await expect(title).toBeInViewport({ ratio: 1 });
});

test('a page that the rider has left keeps no other one from starting, and saves what it has when he is back', async ({
  page,
  site,
}) => {
  // Safari stops such a page in the middle of its work, and whatever that has locked stays locked.
  await page.addInitScript(() => {
    // The original is fetched before it is replaced, as each call still has to open a real
    // transaction.
    const transaction: IDBDatabase['transaction'] = Reflect.get(IDBDatabase.prototype, 'transaction');
    const begun: (() => void)[] = [];
    let isLeft = false;
    // An arrow function would not get the database as `this`, which the original needs.
    IDBDatabase.prototype.transaction = function (...given) {
      const made = transaction.apply(this, given);
      // A transaction ends once no request in it is pending. Each answer asks for the next here,
      // so it stays open and keeps its stores locked for as long as the page counts as left. What
      // is read does not matter.
      const hold = () => {
        if (!isLeft) return;
        try {
          made.objectStore(made.objectStoreNames[0]).get('').onsuccess = hold;
        } catch {
          // It has ended.
        }
      };
      begun.push(hold);
      // A transaction begun while the page is away is held from its start. One begun earlier is
      // caught by the loop in `pagehide`.
      hold();
      return made;
    };
    addEventListener('pagehide', () => {
      isLeft = true;
      for (const hold of begun) hold();
    });
    // The next answer then finds the page back and asks for nothing more, so the held transactions
    // can end.
    addEventListener('pageshow', () => (isLeft = false));
  });
  await openHome(page, site);
  await page.evaluate(() => {
    const save = (name: string) => window.foundation.SetLocalStorageValue(name, 1);
    // One value is on its way when the page is left and the other is saved only afterwards, so
    // both cases are covered.
    const during = save('x');
    dispatchEvent(new PageTransitionEvent('pagehide', { persisted: true }));
    // The promise is put on the window and not returned, because `evaluate` would wait for it, and
    // it cannot be fulfilled before the page is back.
    Object.assign(window, { saved: Promise.all([during, save('y')]) });
  });
  // A page of the same context shares the storage, and so also meets the locks that the first one
  // holds.
  const next = await page.context().newPage();
  await next.goto('/');
  await next.getByText('Start', { exact: true }).click({ trial: true });

  const saved = await page.evaluate(() => {
    dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
    // Returned this time, so that `evaluate` waits until both values are saved.
    return (window as any).saved;
  });
  expect(saved).toEqual([true, true]);
  // A fresh start makes the second page read what is stored, not what it had in memory.
  await next.reload();
  await next.getByText('Start', { exact: true }).click({ trial: true });
  expect(
    await next.evaluate(() => ['x', 'y'].map((name) => window.foundation.GetLocalStorageValue(name as any))),
  ).toEqual([1, 1]);
});

for (const end of ['is ended by the rider', 'ends by itself']) {
  test(`once a login ${end} the next rider does not read the chat of the one before`, async ({ page, site }) => {
    // The page first shows what an earlier visit left in its storage, then leaves a sentence of
    // its own. The text "null" thus means that nothing was left.
    const body = `<p></p><script>
      document.querySelector('p').textContent = 'Before: ' + localStorage.getItem('talk');
      localStorage.setItem('talk', 'my knee hurts');
    </script>`;
    const twcLink = `${site.service}/talk`;
    await page.route(twcLink, (route) => route.fulfill({ contentType: 'text/html', body }));
    const talk = page.frameLocator('iframe').getByText('Before:');
    const openChat = () => command(page, 'ShowChatScreen', { twcLink });
    await openHome(page, site);
    await logIn(page);
    await openChat();
    await expect(talk).toHaveText('Before: null');
    await page.goBack();
    // The old frame has to be gone, or the next check could read it instead of the new one.
    await expect(talk).toHaveCount(0);
    await openChat();
    // The same rider does find the earlier talk. Without this the last check would also pass where
    // the storage never keeps anything.
    await expect(talk).toHaveText('Before: my knee hurts');
    await page.goBack();
    await expect(talk).toHaveCount(0);

    if (end === 'ends by itself') {
      await tester(page, site, 'riders/01012345678', { expired: true });
      // The app learns of the expired login only when it asks the service for something.
      await command(page, 'GetAccountInfo');
    } else await Promise.all([page.waitForEvent('load'), command(page, 'Logout')]);
    await press(page.getByText('Start', { exact: true }), page.getByText('Enter your phone number'));
    await typeInto(page, 'Phone Number', '01000000002');
    await page.getByRole('button', { name: 'OK' }).click();
    // The name of the next rider shows that the login is through before the chat is opened.
    await page.getByText('Owen').click({ trial: true });
    await openChat();
    await expect(talk).toHaveText('Before: null');
  });
}

test('a finger beside a small button presses it, as in the apps', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  await command(page, 'NavigateSubPage', { menuKey: 'MyPage_MyCouponList' });
  const close = page.getByRole('button', { name: 'Close' });
  await press(page.getByRole('button', { name: 'Free americano' }), close);
  // The trial click waits until the button stands still, so that the box measured next is the
  // final one.
  await close.click({ trial: true });
  const { x, y } = (await close.boundingBox())!;
  // The point lies 10 pixels to the left of the button's corner and 10 above it, so outside what
  // is drawn.
  await page.touchscreen.tap(x - 10, y - 10);
  await expect(close).toHaveCount(0);
});

test('a light turned on while the browser still asks for the camera goes on with it', async ({ page, site }) => {
  await page.addInitScript(() => {
    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    // The promise stands for the question to the rider. It stays open until the test calls
    // `allow`, and any camera wanted before waits for it.
    const allowed = new Promise<void>((allow) => Object.assign(window, { allow }));
    mediaDevices.getUserMedia = (wanted) => allowed.then(() => open(wanted));
    // Notes what is asked of the camera instead of passing it on, so the test needs no camera that
    // has a light.
    MediaStreamTrack.prototype.applyConstraints = async (given) =>
      void Object.assign(window, { light: given?.advanced });
  });
  await openHome(page, site);
  await logIn(page);
  const light = page.getByRole('button', { name: 'Light On' });
  await press(page.getByRole('button').filter({ hasText: 'QR Scan' }).first(), light);
  // There is no picture from the camera yet, so the wish has to be kept until there is.
  await light.click();
  await page.evaluate(() => (window as any).allow());
  await expect.poll(() => page.evaluate(() => (window as any).light)).toEqual([{ torch: true }]);
});

test('the Back button closes one page at a time where the browser tells a wrong state of its history', async ({
  page,
  site,
}) => {
  await page.addInitScript(() => {
    const push = history.pushState.bind(history);
    let told: unknown = null;
    // Only a push changes the state that is told. After a step back it is still that of the page
    // just closed.
    history.pushState = (state, ...rest) => push((told = state), ...rest);
    Object.defineProperty(history, 'state', { get: () => told });
  });
  await openHome(page, site);
  await logIn(page);
  const entry = page.getByRole('button', { name: 'My Info' });
  const settings = page.getByText('Log Out');
  await press(page.getByLabel('Menu'), entry);
  await press(entry, settings);
  await page.goBack();
  await expect(settings).toHaveCount(0);
  // The menu is opened again for a second step back, which has to close the menu and nothing else.
  await press(page.getByLabel('Menu'), entry);
  await page.goBack();
  await expect(entry).not.toBeInViewport();
  // The map can be pressed, so the app is still there and nothing lies over it.
  await page.getByText('Check on Map').click({ trial: true });
});

test('where the browser opens no window any more, the page of a payment vendor takes the one of the app, and no stranger does', async ({
  page,
  site,
}) => {
  await page.addInitScript(() => {
    window.open = (address) => {
      Object.assign(window, { refused: address });
      // Browsers answer with null when they refuse a window. The address is kept to show that the
      // app did try.
      return null;
    };
  });
  await openHome(page, site);
  await logIn(page);
  // What stands on a sticker may be anybody's, and would look like the app there.
  const prize = `${site.service}/toolkit/page/prize`;
  await command(page, 'LoadDeepLink', {
    linkUrl: `${site.service}/action?open=true&url=${encodeURIComponent(prize)}`,
  });
  await expect.poll(() => page.evaluate(() => (window as any).refused)).toBe(prize);
  // The command can only work if the app still has this window, so the refused address was not
  // loaded in its place.
  await command(page, 'NavigateSubPage', { menuKey: 'MyPage_PaymentMethodsManagement' });
  await press(page.getByText('Toss Pay'), page.getByRole('button', { name: 'Link' }));
  // The vendor's page has replaced the app in this window, so one step back has to bring the app
  // up again.
  await page.goBack();
  await page.getByText('Check on Map').click({ trial: true });
});

/*
 * Plays what riders do with their account and with reports, in a real browser and against a
 * service that the tests can steer. The hook opens the home page before each test, which then
 * either starts from the Start button or logs in first. `tester` changes the state of service or
 * device in the middle of a journey, such as an expired login, and `received` tells which requests
 * arrived and with what fields. Several tests therefore check both what the screen says and what
 * was really sent.
 */
import {
  command,
  expect,
  logIn,
  openHome,
  popup,
  press,
  received,
  START,
  test,
  tester,
  typeInto,
  typeVehicle,
} from './journey';

test.use({ locale: 'en-KR' });

test.beforeEach(async ({ page, site }) => {
  await openHome(page, site);
});

test('a new rider agrees to the terms, proves number and address, and is logged in', async ({ page, site }) => {
  // A locator is looked up anew at each use, so this one serves the page of the number and later
  // that of the address. The last match is the one wanted where several pages have an OK.
  const ok = page.getByRole('button', { name: 'OK' }).last();
  const boxes = page.getByRole('checkbox');
  await page.getByText('Start', { exact: true }).click();
  await typeInto(page, 'Phone Number', '01055550001');
  await ok.click();
  await expect(boxes.first()).toBeInViewport();

  // Whoever closes the terms has agreed to nothing.
  await page.mouse.click(200, 60);
  await expect(boxes).toHaveCount(0);
  // An empty list shows that the number was not sent for a code before the terms were agreed to.
  expect(await received(page, site, 'GET_VERIFICATION_CODE')).toEqual([]);

  await ok.click();
  // None of the four is about marketing, and the registration below accordingly says `agree:
  // false` for it.
  for (const name of ['Terms of Service', 'Privacy Policy', 'LBS terms', 'Mobile verification']) {
    const box = boxes.filter({ hasText: name });
    await box.click();
    await expect(box).toBeChecked();
  }
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  await typeInto(page, 'Please enter the verification code', '1234');
  await typeInto(page, 'mail-address', 'new.rider@kivo.example');
  await ok.click();
  await expect(page.getByText('Email verification')).toBeInViewport();
  // The field has the same label as that for the code of the phone, so the heading of the mail
  // step has to be there first.
  await typeInto(page, 'Please enter the verification code', '1234');

  await expect(page.getByText(/^Rider \d+/)).toBeInViewport();
  // The name of the rider on the screen comes first, so that the registration is through before
  // its request is read.
  const [{ fields }] = await received(page, site, 'REGISTER_USER_SMS');
  expect(fields).toMatchObject({ certify_code: '1234', email_certify_code: '1234', email: 'new.rider@kivo.example' });
  // The choices travel as JSON text within a form field. Unlike the check above, this one lets no
  // further entry pass.
  expect(JSON.parse(fields.notifications)).toEqual({
    all: { agree: true },
    sub_list: { marketing_push: { agree: false } },
  });
});

test('a login step that leads nowhere says so, whatever the answer lacks', async ({ page }) => {
  await page.getByText('Start', { exact: true }).click();
  await typeInto(page, 'Phone Number', '01055550001');
  const plainFact = page.getByText('That did not work');
  // The first answer has neither a message nor a response, the second has a code of 0 but nothing
  // in its response. Both have to end in the same plain sentence.
  for (const answer of [{ result_code: 1 }, { result_code: 0, response: {} }]) {
    // A route added later goes before an earlier one for the same address, so the second round
    // needs no removal of the first.
    await page.route('**/user/verify', (route) => route.fulfill({ json: answer }));
    await page.getByRole('button', { name: 'OK' }).last().click();
    await expect(plainFact).toBeInViewport();
    // Without waiting for the text to go, the second round could pass on the text of the first.
    await expect(plainFact).toHaveCount(0);
  }
});

test('a report on a scanned vehicle goes out without the ride picked before it', async ({ page, site }) => {
  await logIn(page);
  await page.getByRole('button', { name: 'Menu' }).click();
  const submit = page.getByRole('button', { name: 'Submit' });
  await press(page.getByText('Report Malfunction'), page.getByText('Select ride history'));
  await press(page.getByText('Select ride history'), page.getByText(/^\d+ ?min/).first());
  await press(page.getByText(/^\d+ ?min/).first(), page.getByRole('checkbox', { name: 'Brake' }));

  // The ride is already picked here, and the scan has to take its place.
  await press(page.getByText('Scan QR Code'), page.getByText('Enter Number'));
  await typeVehicle(page);
  await expect(page.getByText('Rescan QR Code')).toBeInViewport();

  for (const name of ['Accelerator/Pedals', 'Brake']) {
    const part = page.getByRole('checkbox', { name });
    await part.click();
    await expect(part).toBeChecked();
  }
  // Ticked parts are not enough, the photo is still missing.
  await expect(submit).toBeDisabled();
  // The wait begins before the click, as the event could otherwise pass unheard. It is awaited
  // only after the click that causes it.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Take Photo' }).click();
  await (await chooser).setFiles('src/res/images/coupon_gold.png');
  await expect(page.getByRole('button', { name: 'Delete' })).toBeVisible();
  // The earlier reports cannot be listed, which is no reason to take no new one.
  await tester(page, site, 'faults', { name: 'GET_REPORT_PROBLEM_RESULT_LIST', code: 1, message: 'No list today' });
  await press(submit, page.getByText('We will be back soon after repair'));

  const [report] = await received(page, site, 'REPORT_BROKEN_VEHICLE');
  expect(report.files).toHaveLength(1);
  // The picked ride would show in `order_id`, which is -1 here. The two ticked parts go out as one
  // text with a comma between.
  expect(report.fields).toMatchObject({
    scooter_number: '123456',
    breakdown_type: '10,3',
    order_id: '-1',
    request_refund: 'none',
    found_point: 'before',
  });
  await press(page.getByRole('button', { name: 'Ride History' }), page.getByText(/Accelerator\/Pedals,Brake/));
});

test('the warning of a made-up position can be answered from the report of illegal parking', async ({ page, site }) => {
  await logIn(page);
  await tester(page, site, 'device', { position: { lat: START.latitude, lng: START.longitude, mocked: true } });
  await command(page, 'NavigateSubPage', { menuKey: 'CS_ReportIllegalPark' });
  await page.getByRole('button', { name: 'Current Vehicle Location' }).click();
  const answer = popup(page).getByRole('button', { name: 'Turn off simulated location app and restart' });
  // A trial click checks that the button can be reached and is not covered by the report, but does
  // not press it.
  await answer.click({ trial: true });
  // The position has to be a real one before the answer is pressed, or the restarted app would
  // meet the made-up one again.
  await tester(page, site, 'device', { position: { lat: START.latitude, lng: START.longitude } });
  await answer.click();
  await expect(page.getByText('Select current location')).toBeInViewport();
});

test("whoever knows a rider's number reads no whole address, and the code goes to it", async ({
  page,
  site,
  browser,
}) => {
  test.slow();
  await logIn(page);
  // A context has its own storage, so the login of the first page does not reach the stranger.
  const context = await browser.newContext({ baseURL: site.app, locale: 'en-KR' });
  const stranger = await context.newPage();
  await stranger.goto('/');
  await stranger.getByText('Start', { exact: true }).click();
  await typeInto(stranger, 'Phone Number', '01012345678');
  await stranger.getByRole('button', { name: 'OK' }).click();
  await typeInto(stranger, 'Please enter the verification code', '0000');
  await expect(stranger.getByLabel('mail-address', { exact: true })).toHaveValue('mi••@example.com');
  await stranger.getByRole('button', { name: 'OK', exact: true }).last().click();
  await expect(stranger.getByText('mi••@example.com')).toBeInViewport();
  const [{ fields }] = await received(page, site, 'GET_VERIFICATION_EMAIL');
  // The code must not go to the text with the dots, so the request has to carry the whole address.
  expect(fields.email).toBe('mina@example.com');
  await context.close();
});

test('a login that ends by itself leads home, where the rider can log in', async ({ page, site }) => {
  await logIn(page);
  await press(page.getByRole('button', { name: 'Menu' }), page.getByText('My Info'));
  await press(page.getByText('My Info'), page.getByText('Ride History'));
  // The login runs out at the service while the page is open. The next click is what lets the app
  // find out.
  await tester(page, site, 'riders/01012345678', { expired: true });
  await page.getByText('Ride History').click();
  await expect(page.getByText('Log in', { exact: false }).first()).toBeInViewport();
  // Nothing may lie over the button, or the rider could not log in again.
  await page.getByText('Start', { exact: true }).click({ trial: true });
});

/*
 * Tries single forms on a toolkit page instead of walking through the app to them. Each test
 * starts from a reset service. Pages are opened by a toolkit button or by an app command, which
 * can lay a form over a page that is already open. The outcome is then read from the page itself,
 * from the requests the service received or from the user data the app has stored.
 */
import type { Page } from '@playwright/test';
import { command, expect, fillLicence, logIn, press, received, test, tester, typeInto } from './journey';

/**
 * A locator is looked up anew at every use, so this one follows the cursor from field to field.
 */
const focused = (page: Page) => page.locator(':focus');
const ok = (page: Page) => page.getByRole('button', { name: 'OK' });

test.use({ locale: 'en-KR' });

test.beforeEach(async ({ page, site }) => {
  await tester(page, site, 'reset');
  await page.goto('/?toolkit=forms');
  await expect(page.getByRole('button', { name: 'RidingFeeSelectView' })).toBeVisible();
});

test('a card is typed in without a tap between the fields; a refused number empties the form, and only the form closes', async ({
  page,
  site,
}) => {
  // Stops one digit short twice. After 15 of the 16 card digits the cursor must still be in the
  // card field, and the last digit moves it on. After 1990010 the OK button is still disabled, and
  // the final 1 completes 19900101.
  const type = async (number: string) => {
    await typeInto(page, 'Card Number', number.slice(0, 15));
    await expect(focused(page)).toHaveAccessibleName('Card Number');
    await page.keyboard.type(number.slice(15));
    await typeInto(page, 'Exp. Date', '0930');
    await typeInto(page, 'Password', '12');
    await typeInto(page, 'Birthdate', '1990010');
    await expect(ok(page)).toBeDisabled();
    await page.keyboard.type('1');
  };
  await logIn(page);
  await page.getByRole('button', { name: 'PhoneInputView' }).click();
  await expect(page.getByText('Enter your phone number')).toBeVisible();
  await command(page, 'RegisterCreditCard', { paymentGateway: 'settlebank' });
  await type('4111111111110007');
  await ok(page).click();
  await expect(ok(page)).toBeDisabled();
  // typeInto waits for the cursor in the card field, so this also shows that the refusal has put
  // it back there.
  await type('4111111111111234');
  await ok(page).click();
  await expect(page.getByText('Exp. Date')).toHaveCount(0);
  await expect(page.getByText('Enter your phone number')).toBeVisible();
  expect((await received(page, site, 'REGISTER_CREDIT_CARD')).length).toBe(2);
});

test('a rider who leaves the form while the card is on its way loses no other page', async ({ page, site }) => {
  await logIn(page);
  await page.getByRole('button', { name: 'PhoneInputView' }).click();
  await expect(page.getByText('Enter your phone number')).toBeVisible();
  await command(page, 'RegisterCreditCard', { paymentGateway: 'settlebank' });
  await typeInto(page, 'Card Number', '4111111111111234');
  await typeInto(page, 'Exp. Date', '0930');
  await typeInto(page, 'Password', '12');
  await typeInto(page, 'Birthdate', '19900101');
  await tester(page, site, 'faults', { name: 'REGISTER_CREDIT_CARD', delay: 1500 });
  await ok(page).click();
  await page.goBack();
  await expect(page.getByText('Exp. Date')).toHaveCount(0);
  // The last four digits of the card appear once the delayed answer is in. Without this wait the
  // next check would pass before the answer had a chance to close the wrong page.
  await expect.poll(() => page.evaluate(() => window.foundation.GetUserDataStoreField('card_num'))).toBe('1234');
  await expect(page.getByText('Enter your phone number')).toBeVisible();
});

test('the licence form above the ride options can be sent after the options have gone', async ({ page, site }) => {
  await logIn(page, '01000000001');
  const options = page.getByText('RidingFeeSelectView');
  await options.click();
  const price = page.getByTestId('Ride options').getByText('₩300');
  await press(page.getByRole('radio', { name: 'Standard' }), price);

  await command(page, 'RegisterDriverLicense', { countryCode: 'kr' });
  await expect(focused(page)).toHaveAccessibleName('이름');
  // The licence form lies above this button, so a real click could not reach it. A dispatched
  // event skips that check and closes the options underneath.
  await options.dispatchEvent('click');
  await expect(price).toHaveCount(0);

  await fillLicence(page);
  await ok(page).click();
  await expect(page.getByText('면허번호')).toHaveCount(0);
  const [{ fields }] = await received(page, site, 'REGISTER_LICENSE');
  expect(fields).toMatchObject({ license_class: '12', license_area_code: '서울', license_no: '1234567890' });
});

test('the page of an agreement wakes the button below it', async ({ page }) => {
  await page.getByRole('button', { name: 'Insurance' }).click();
  const submit = page.getByRole('button', { name: '신청하기' });
  await page.getByRole('checkbox').first().click();
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(6);
  await page.getByRole('checkbox').last().click();
  await expect(submit).toBeDisabled();
  const agree = page.getByRole('button', { name: '동의', exact: true });
  await press(page.getByRole('link').last(), agree);
  await expect(agree).toBeDisabled();
  // The agreement's button stays disabled until the end of the document has been scrolled into
  // view.
  await page.frameLocator('iframe').last().getByText('End of the document').scrollIntoViewIfNeeded();
  await agree.click();
  await press(submit, page.getByTestId('events').getByText('"hanhwa_agree_5":true'));
});

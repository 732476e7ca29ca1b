/*
 * Checks what a thumb meets on a small screen: the keyboard, the back key, fields, lit options and
 * buttons that could be covered. A phone is started and led to a page, then positions, colours or
 * visible texts are compared. Most measurements wait for `rest`, since things move while a
 * keyboard or a page opens.
 */
import { expect, test } from './phone/journey';
import { openerOf } from './phone/pages';
import type { Phone } from './phone/phone';
import { localeOf } from './phone/words';

/** What is typed stands there one box a digit. */
const typed = (phone: Phone) => phone.inSight().join('');

test('the back key closes the keyboard of Android, and a press on the field brings it back', async ({ start }) => {
  const phone = await start('android');
  await phone.see('Start');
  await phone.rest();
  await phone.tap('Start');
  await phone.type('010');
  phone.back();
  await phone.until(() => phone.keyboard() === 0);
  // The press lands on a digit typed before, because the boxes are the field.
  await phone.tap('0');
  await phone.until(() => phone.keyboard() > 0);
  await phone.type('1234');
  // 010 and 1234 together stand as 010-123-4, so the digits typed before the keyboard closed are
  // kept.
  await phone.until(() => expect(typed(phone)).toContain('010-123-4'));
});

test('the back key on a message leaves a page open on which something is typed', async ({ start }) => {
  const phone = await start('android');
  await phone.see('Start');
  await phone.logIn('01012345678');
  phone.command('ChangeNickname');
  await phone.type('Kim');
  phone.command('ShowPopupMessageBox', { title: 'News', rightButtonText: 'Fine' });
  await phone.see('Fine');
  // The message has to close the keyboard first. Otherwise the back key would be spent on the
  // keyboard and not on the message.
  await phone.until(() => phone.keyboard() === 0);
  phone.back();
  await phone.until(() => expect(phone.inSight()).not.toContain('News'));
  expect(phone.inSight()).toContain('Kim');
});

test('above the keyboard of a small phone there is room for a wrong number, its message and the way back to the camera', async ({
  start,
}) => {
  const phone = await start('android', { width: 360, height: 640 });
  await phone.see('Start');
  await phone.logIn('01012345678');
  phone.command('NavigateQRScanView');
  await phone.tap('Enter Number');
  await phone.type('999999');
  await phone.see('This vehicle number is not valid');
  await phone.rest();
  // Looked up a second time, since the place found before the page came to rest may be out of
  // date.
  const message = await phone.see('This vehicle number is not valid');
  const boxes = phone.spots().find(({ one }) => one.view.props.accessibilityLabel === 'Enter Vehicle Number');
  // The lower edge of the message may touch the upper edge of the boxes but not pass it. A message
  // ending at 200 fits boxes that begin at 200.
  expect(message.y + message.height).toBeLessThanOrEqual(boxes!.y);
  await phone.tap('Scan QR Code');
  await phone.see('Enter Number');
});

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} the buttons over the map stand above the card of a vehicle`, async ({ start }) => {
    const phone = await start(os);
    const { command, pressPin } = openerOf(phone);
    await phone.see('Start');
    command('ShowMapViewer');
    await pressPin('123456');
    await phone.see('Report');
    await phone.rest();
    // This press is the check itself: the button has to be within reach with the card open.
    await phone.tap('My location');
  });

  test(`on ${os} the keyboard goes with its field, and a chosen option stays lit`, async ({ start }) => {
    const phone = await start(os);
    const colorOf = async (text: string) => (await phone.see(text)).one.view.props.color;
    await phone.see('Start');
    await phone.logIn('01012345678');
    phone.command('NavigateSubPage', { menuKey: 'MyPage_PaymentMethodsManagement' });
    await phone.tap('Edit');
    await phone.tap('Card 1234');
    await phone.until(() => phone.keyboard() > 0);
    await phone.tap('Exit');
    await phone.until(() => phone.keyboard() === 0);

    phone.command('ShowOptionSelectorPopup');
    // Takes the colour of the option chosen at the opening as the measure, so the test holds for
    // whatever colour the app uses. After the press the two options must have changed places.
    const lit = await colorOf('Time');
    expect(await colorOf('Distance')).not.toBe(lit);
    await phone.tap('Distance');
    await phone.rest();
    expect(await colorOf('Distance')).toBe(lit);
    expect(await colorOf('Time')).not.toBe(lit);
  });

  test(`on ${os} the last syllable of a Korean name that fills its field can be finished`, async ({ start }) => {
    const phone = await start(os, { locale: localeOf('ko') });
    await phone.see('시작하기');
    await phone.logIn('01012345678');
    phone.command('ChangeNickname');
    // Ten syllables fill the field. The last one is built up from ㅊ over 차 to 찬, so a field that
    // cut off input at its limit could spoil it halfway.
    await phone.type('가나다라마바사아자찬');
    await phone.see('가나다라마바사아자찬');
  });
}

test('a page that is open already takes presses at once when a message leads there again', async ({ start }) => {
  const phone = await start('android');
  await phone.see('Start');
  const lead = (menuKey: string) => phone.command('HandlePushMessage', { data: { menuKey } });
  // The first message meets a visitor and so leads to the login. The second needs a rider with a
  // debt, which is why the login comes between them.
  for (const [menuKey, title] of [
    ['MyPage_PaymentMethodsManagement', 'Enter your phone number'],
    ['MyPage_PayUnpaidAmount', 'Pay Off Balance'],
  ] as const) {
    if (menuKey === 'MyPage_PayUnpaidAmount') await phone.logIn('01000000002');
    // The same message comes twice, with 2 s and then 4 s after it. One press on Back then has to
    // work on the page that was led to again.
    for (const time of [1, 2]) {
      lead(menuKey);
      await phone.see(title);
      await phone.wait(2000 * time);
    }
    await phone.tap('Back');
  }
});

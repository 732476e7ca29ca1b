import { expect, test } from './journey';
import { openerOf } from './phone/pages';
import { startPhone, type Phone } from './phone/phone';
import { localeOf } from './phone/words';

test.beforeEach(async ({ request, site }) => {
  await request.post(`${site.service}/tester/reset`, { data: {} });
});

/** What is typed stands there one box a digit. */
const typed = (phone: Phone) => phone.inSight().join('');

test('the back key closes the keyboard of Android, and a press on the field brings it back', async ({ site }) => {
  const phone = await startPhone('android', site.service);
  try {
    await phone.see('Start');
    await phone.rest();
    await phone.tap('Start');
    await phone.type('010');
    phone.back();
    await expect.poll(phone.keyboard).toBe(0);
    await phone.tap('0');
    await expect.poll(phone.keyboard).toBeGreaterThan(0);
    await phone.type('1234');
    await expect.poll(() => typed(phone)).toContain('010-123-4');
    expect(phone.faults).toEqual([]);
  } finally {
    phone.stop();
  }
});

test('the back key on a message leaves a page open on which something is typed', async ({ site }) => {
  const phone = await startPhone('android', site.service);
  try {
    await phone.see('Start');
    await phone.logIn('01012345678');
    phone.command('ChangeNickname');
    await phone.type('Kim');
    phone.command('ShowPopupMessageBox', { title: 'News', rightButtonText: 'Fine' });
    await phone.see('Fine');
    await expect.poll(phone.keyboard).toBe(0);
    phone.back();
    await expect.poll(() => phone.inSight()).not.toContain('News');
    expect(phone.inSight()).toContain('Kim');
  } finally {
    phone.stop();
  }
});

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} the buttons over the map stand above the card of a vehicle`, async ({ site }) => {
    const phone = await startPhone(os, site.service);
    const { command, pressPin } = openerOf(phone);
    try {
      await phone.see('Start');
      command('ShowMapViewer');
      await pressPin('123456');
      await phone.see('Report');
      await phone.rest();
      await phone.tap('My location');
      expect(phone.faults).toEqual([]);
    } finally {
      phone.stop();
    }
  });

  test(`on ${os} the keyboard goes with its field, and a chosen option stays lit`, async ({ site }) => {
    const phone = await startPhone(os, site.service);
    const colorOf = async (text: string) => (await phone.see(text)).one.view.props.color;
    try {
      await phone.see('Start');
      await phone.logIn('01012345678');
      phone.command('NavigateSubPage', { menuKey: 'MyPage_PaymentMethodsManagement' });
      await phone.tap('Edit');
      await phone.tap('Card 1234');
      await expect.poll(phone.keyboard).toBeGreaterThan(0);
      await phone.tap('Exit');
      await expect.poll(phone.keyboard).toBe(0);

      phone.command('ShowOptionSelectorPopup');
      const lit = await colorOf('Time');
      expect(await colorOf('Distance')).not.toBe(lit);
      await phone.tap('Distance');
      await phone.rest();
      expect(await colorOf('Distance')).toBe(lit);
      expect(await colorOf('Time')).not.toBe(lit);
    } finally {
      phone.stop();
    }
  });
}

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} the last syllable of a Korean name that fills its field can be finished`, async ({ site }) => {
    const phone = await startPhone(os, site.service, { locale: localeOf('ko') });
    try {
      await phone.see('시작하기');
      await phone.logIn('01012345678');
      phone.command('ChangeNickname');
      await phone.type('가나다라마바사아자찬');
      await phone.see('가나다라마바사아자찬');
    } finally {
      phone.stop();
    }
  });
}

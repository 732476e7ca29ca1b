/*
 * Drives the Korean app through one unbroken journey, in which the helpers take over from each
 * other without opening a page themselves. A helper starts on the page where the step before it
 * stopped, so their order is fixed. Typed text goes into the field that the app has focused by
 * itself, and a press is repeated until the next page shows. The service's time is stopped at the
 * start and moved by hand, which makes the fare on the receipt a fixed sum.
 */
import type { Page } from '@playwright/test';
import { closeRidingGuide, expect, popup, press, test, tester, typeInto } from './journey';

// Recording the moving picture of the camera would take longer than the whole day.
test.use({ locale: 'ko-KR', trace: 'off' });

/**
 * Exact, since names otherwise match by substring: '등록하기' would also find '다음에 등록하기'.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function signUp(page: Page) {
  await typeInto(page, '휴대폰 번호', '01055556666');
  await press(button(page, '확인'), page.getByText('키보 약관 모두 동의하기'));
  const agree = button(page, '동의하고 계속하기');
  // The button is checked before each click, so it must still be disabled with none, one, two and
  // three terms ticked. The fourth tick frees it.
  for (const term of ['서비스 이용약관', '개인정보 수집', '위치정보사업자', '휴대폰 본인인증']) {
    await expect(agree).toBeDisabled();
    const box = page.getByRole('checkbox', { name: `[필수] ${term}` });
    await box.click();
    await expect(box).toBeChecked();
  }
  await agree.click();
  await typeInto(page, '인증번호를 입력해 주세요', '1234');
  await typeInto(page, '이메일', 'minji@example.com');
  await press(button(page, '확인'), page.getByText('이메일 인증'));
  await typeInto(page, '인증번호를 입력해 주세요', '1234');
}

async function registerCard(page: Page) {
  await expect(page.getByText('등록된 카드가 없어요')).toBeInViewport();
  const add = page.getByText('새 카드 등록하기');
  await press(button(page, '등록하기'), add);
  await press(add, page.getByText('신용/체크카드 등록'));
  await typeInto(page, '카드번호', '4321432143214321');
  await typeInto(page, '유효기간', '1229');
  await typeInto(page, '비밀번호', '12');
  await typeInto(page, '생년월일', '19950517');
  await press(button(page, '확인'), page.getByText('번호 입력하기'));
}

/** From the number on the vehicle to the ride, without a licence and with the better care plan. */
async function rent(page: Page) {
  // While the camera looks for a code, everything else waits longer.
  await page.getByText('번호 입력하기').click();
  // No press follows the number: its sixth digit alone leads on to the question about the licence.
  await typeInto(page, '키보 번호 입력', '123456');
  await press(button(page, '다음에 등록하기'), page.getByText('최대속도 17 Km/h'));
  await press(button(page, '확인'), page.getByText('나에게 맞는'));
  await closeRidingGuide(page, '닫기');
  await press(page.getByText('일반', { exact: true }), page.getByText('₩300'));
  await press(button(page, '탑승하기'), button(page, '반납하기'));
}

test('a new rider signs up on the way to the first ride, pays what the receipt says, and reports the vehicle', async ({
  page,
  site,
}) => {
  // Some forty presses and seven typed texts.
  test.slow();
  await tester(page, site, 'reset');
  await tester(page, site, 'clock', { stopped: true });
  await page.goto('/');
  await page.getByText('키보 찾기').click();
  await expect(button(page, '123456')).toBeVisible();
  await press(button(page, '123456'), page.getByText('27km'));
  await press(button(page, '대여하기'), page.getByText('휴대폰 번호를 입력해 주세요'));
  await signUp(page);
  await registerCard(page);
  await rent(page);

  await tester(page, site, 'clock', { add: 130 });
  await press(button(page, '일시잠금'), page.getByText('일시잠금할까요?'));
  await popup(page).getByRole('button', { name: '일시잠금' }).click();
  await expect(page.getByText('일시잠금 중')).toBeInViewport();
  await tester(page, site, 'clock', { add: 180 });
  await press(button(page, '잠금해제'), page.getByText('잠금을 해제할까요?'));
  await popup(page).getByRole('button', { name: '잠금해제' }).click();
  await expect(page.getByText('일시잠금 중')).toBeHidden();
  await press(button(page, '반납하기'), button(page, '사진 찍기'));
  await press(button(page, '사진 찍기'), page.getByText('총 결제금액'));
  // The parts add up to the total: 1,000 + 600 + 450 + 300 = 2,350. The 450 is 180 seconds of
  // lock, three minutes at ₩150, and the 300 is the price of the care plan chosen in rent.
  for (const amount of ['₩1,000', '₩600', '₩450', '₩300']) await expect(page.getByText(amount)).toBeVisible();
  await expect(page.getByText('₩2,350')).toHaveCount(2);
  await expect(page.getByText('900점')).toBeVisible();
  await press(button(page, '홈으로'), page.getByText('남은 시간'));

  await press(page.getByLabel('메뉴'), button(page, '고장 신고'));
  await press(button(page, '고장 신고'), page.getByText('이용내역에서 선택하기'));
  await press(page.getByText('이용내역에서 선택하기'), page.getByText('₩2,350'));
  await press(page.getByText('₩2,350'), page.getByText('123456'));
  await page.getByText('브레이크').click();
  // Not awaited here: the wait has to begin before the click that opens the chooser, or the event
  // could be missed.
  const chooser = page.waitForEvent('filechooser');
  await button(page, '사진 찍기').click();
  await (await chooser).setFiles('src/res/app/icon.png');
  await press(button(page, '제출하기'), page.getByText('고장 신고가 접수됐어요'));

  // Twelve hours in seconds. By then the remaining time that the home page showed after the ride
  // has run out.
  await tester(page, site, 'clock', { add: 12 * 60 * 60 });
  await page.reload();
  await expect(page.getByText('라이더 2001님이')).toBeInViewport();
  await expect(page.getByText('남은 시간')).toBeHidden();
});

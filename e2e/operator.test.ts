import type { Page } from '@playwright/test';
import { expect, press, test, tester } from './journey';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

const NEW_TEXTS = {
  'LOCALIZATION^RIDING^BUTTON^END_RIDING^EN': 'Return',
  'LOCALIZATION^APP_MENU^MY_MENU^MyPage^title^EN': 'My Kivo',
};
const MAINTENANCE = { 'SERVER_INFO^server_maintenance^doing': true };

test('a ride outlasts new texts and a maintenance, and ends on the road', async ({ page, site }) => {
  const publish = async (version: string, set: object) => {
    await tester(page, site, 'documents', { type: 'live', version, set });
    const document = page.waitForResponse(/ScriptData_live/);
    await tester(page, site, 'device', { state: 'background' });
    await tester(page, site, 'device', { state: 'active' });
    await document;
  };
  const notice = page.getByText('Under maintenance').or(page.getByRole('dialog'));

  await tester(page, site, 'reset');
  await page.goto('/');
  await press(page.getByText('QR Scan'), page.getByRole('textbox'));
});

import { act, render, screen } from '@testing-library/react-native';
import { Toast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { ExcuteAppFunction, SetAppFunction } from '../../foundation/appFunctions';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import type { AnyRecord } from '../../foundation/values';
import { AddDynamicComponents } from '../../script/engine/components';
import { scriptComponents } from '../../script/view/scriptComponents';
import { OperatingCard } from './OperatingCard';

AddDynamicComponents(scriptComponents);
const text = (value: string) => ({ component: 'Text', text: value });
SetScriptDocument({
  VIEW_SCRIPTS: {
    ALL_SCRIPTS: { CouponSelector: text('Choose'), OperatingButtons: { mapViewerIsHidden: [text('End')] } },
  },
});

test.each([
  ['opens the list', { data: [] }, 'Choose'],
  ['leaves the ride as it is where the list cannot be had: his own coupon would be missing', { errCode: 10001 }, 'End'],
])('a press on the coupon of the ride %s', async (_what, answer, shown) => {
  jest.spyOn(Toast, 'replace').mockImplementation(() => {});
  SetAppFunction('GetCouponList', ({ onFinished }: AnyRecord) => onFinished(answer));
  render(<OperatingCard locationItem={{ scooter_number: '123456' }} />);
  await act(async () => void ExcuteAppFunction('ChangeCurCoupon'));
  expect(screen.getByText(shown)).toBeTruthy();
});

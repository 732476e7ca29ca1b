import type { Booster } from '../../api/answers';
import type { Fault } from '../../../service/world';
import { fault, newDay, pass, prepareRider, RIDER, sent, serviceWorld } from '../../riding/fixture';
import { GetAccountInfo } from '../accountFunctions';
import { buyBooster } from './buy';

beforeAll(prepareRider);
beforeEach(newDay);

test.each<[string, Partial<Fault> | undefined, object]>([
  ['answered', undefined, { price: '₩4,900' }],
  ['lost on the way back', { drop: 'after' }, { price: '₩4,900' }],
  ['answered too late', { delay: 31_000 }, { price: '₩4,900' }],
  ['lost on the way there', { drop: 'before' }, { errCode: 10_000 }],
  ['refused', { code: 1, message: 'Please use another card.' }, { errCode: 1 }],
])('a pass is bought, %s', async (_, what, result) => {
  GetAccountInfo();
  await pass();
  if (what) fault('PURCHASE_BOOSTER', what);
  const onFinished = jest.fn();
  buyBooster({ id: 1, discount_price: '₩4,900' } as Booster, { purchasing_policy: true }, onFinished);
  await pass(40_000);
  expect(onFinished.mock.calls).toEqual([[expect.objectContaining(result)]]);
  expect(sent('PURCHASE_BOOSTER')).toEqual([
    expect.objectContaining({ booster_id: '1', terms_conditions: '{"purchasing_policy":true}' }),
  ]);
  const isSold = serviceWorld().state.riders.find(({ id }) => id === RIDER)!.boosters.length > 0;
  expect(isSold).toBe(!('errCode' in result));
});

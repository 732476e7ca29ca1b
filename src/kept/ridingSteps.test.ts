/*
 * Runs the steps of a ride against the riding fixture, which supplies the ride, the server's
 * answers and the questions put to the rider. Before each test a new ride is started and a pause
 * is under way. The tests then follow the amount request, the end of an operation and the tracing
 * of positions.
 */
import { SetAppFunction } from '../foundation/appFunctions';
import { IsPausedRiding } from '../foundation/rideStore';
import { SetLocalCacheValue } from '../foundation/stored/records';
import { SetCurrentRidingLocation } from '../map/tracking';
import {
  answer,
  fault,
  isMarked,
  newDay,
  pass,
  prepareRider,
  questions,
  sent,
  standing,
  startRide,
} from '../riding/fixture';
import { StartOperation } from '../riding/ridingMode';
import {
  EndTraceLocation,
  FinishOperation,
  GetAmountBySection,
  Resume,
  SET_RIDING_MODE,
  StartTraceLocation,
} from './ridingSteps';

beforeAll(prepareRider);
beforeEach(async () => {
  await newDay();
  await startRide();
  // `mockClear` returns the mock itself, so this line both forgets earlier calls and registers the
  // function.
  SetAppFunction('DoOperation', doOperation.mockClear());
  StartOperation('PAUSE_RIDING');
});
const doOperation = jest.fn();

test('the amount at a place is asked for where the ride calls for it, and the route waits for the answer', async () => {
  // Not awaited, because the next line checks that the ride is paused at once, before any answer.
  void GetAmountBySection();
  expect(IsPausedRiding()).toBe(true);
  await pass();
  expect(questions()).toEqual(['pause']);
  expect(doOperation).not.toHaveBeenCalled();
  await answer('DoOperation');
  expect(doOperation).toHaveBeenCalledTimes(1);

  // With this flag off, the operation goes ahead without a question, and the count below stays at
  // the one earlier request.
  SetLocalCacheValue('callAmountBySection', false);
  void GetAmountBySection();
  expect(doOperation).toHaveBeenCalledTimes(2);
  expect(sent('GET_AMOUNT_BY_SECTION')).toHaveLength(1);
});

test('an amount that cannot be had gives the ride back, and one that comes late asks nobody', async () => {
  fault('GET_AMOUNT_BY_SECTION', { code: 1 });
  await Promise.all([GetAmountBySection(), pass()]);
  expect(isMarked()).toBe(false);

  StartOperation('PAUSE_RIDING');
  void GetAmountBySection();
  const callback = jest.fn();
  // The ride resumes while the amount is still awaited: the callback runs immediately, and the
  // answer arriving afterwards must raise no question.
  Resume(callback);
  expect(callback).toHaveBeenCalledTimes(1);
  await pass();
  expect(questions()).toEqual([]);
});

test('an operation ends as what it was: only the end of the ride leaves it', () => {
  // Ending a pause operation keeps the rider in the ride; the same call after `END_RIDING` leaves
  // it.
  FinishOperation();
  expect(standing().app).toBe('RIDING');
  StartOperation('END_RIDING');
  FinishOperation();
  expect(standing().app).toBe('no ride');

  const locationItem = { scooter_number: '123456' };
  expect(SET_RIDING_MODE({ locationItem, order: { order_id: 7, kivoter_status: 'PAUSE' } })).toBe(true);
  expect(standing().app).toBe('PAUSE');
  // An order without id and status is no ride: the call returns false and the earlier pause is
  // gone as well.
  expect(SET_RIDING_MODE({ locationItem, order: {} })).toBe(false);
  expect(standing().app).toBe('no ride');
});

test('whoever follows the rider hears of each position until he ends it', () => {
  const heard = jest.fn();
  StartTraceLocation(jest.fn());
  // Started twice without an end in between; the later listener must hear the position.
  StartTraceLocation(heard);
  SetCurrentRidingLocation({ latitude: 37.5, longitude: 127 }, true);
  expect(heard).toHaveBeenCalledWith(expect.any(Array), expect.objectContaining({ latitude: 37.5 }));
  EndTraceLocation();
  SetCurrentRidingLocation({ latitude: 37.6, longitude: 127 }, true);
  // Still one call: the second position came after the end.
  expect(heard).toHaveBeenCalledTimes(1);
});

import {
  FindKivostoreSpot,
  GetKivostoreLocations,
  GetKivostoreSpots,
  SetKivostoreData,
  SetKivostoreSpotString,
} from './spotStore';

test('a shop is found by its exact id among the latest ones that could be read', () => {
  expect([GetKivostoreLocations(), FindKivostoreSpot(42)]).toEqual([undefined, null]);
  SetKivostoreData({ KivostoreSpotLocations: [{ id: 1 }], KivostoreSpotString: '[{"id":42}]' });
  expect([FindKivostoreSpot(42), FindKivostoreSpot('42')]).toEqual([{ id: 42 }, undefined]);

  SetKivostoreSpotString('');
  expect(() => SetKivostoreSpotString('[{"id":')).toThrow(SyntaxError);
  SetKivostoreData({});
  expect([GetKivostoreLocations(), GetKivostoreSpots()]).toEqual([undefined, [{ id: 42 }]]);
});

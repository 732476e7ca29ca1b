/** Partner shops that were handed over as a whole, rather than read with the map. */
import { isValidArray, isValidString, type AnyRecord } from '../foundation/values';
import { KivostoreInfoType } from '../account/shops/shopInfo';

type Spot = AnyRecord & { id: number };

let locations: Spot[] | undefined;
let spots: Spot[] | undefined;

export function SetKivostoreSpotString(text: unknown): void {
  if (isValidString(text)) spots = JSON.parse(text) as Spot[];
}

export function SetKivostoreData(data: { KivostoreSpotLocations?: Spot[]; KivostoreSpotString?: string }): void {
  locations = data.KivostoreSpotLocations;
  SetKivostoreSpotString(data.KivostoreSpotString);
}

export const GetKivostoreLocations = (): Spot[] | undefined => locations;
export const GetKivostoreSpots = (): Spot[] | undefined => spots;

/** Null before there are any; nothing for a shop that is not among them. */
export const FindKivostoreSpot = (id: unknown): Spot | null | undefined =>
  isValidArray<Spot>(spots) ? spots.find((spot) => spot.id === id) : null;

const EXAMPLES = Array.from({ length: 12 }, (_, index) => ({
  id: 1_000_001 + index,
  name: `키보 상점 ${index + 1}`,
  picture: (kind: string, number: number) => `https://shops.example/${index + 1}/${kind}_${number}.png`,
  index,
}));

const numbered = <T>(count: number, make: (number: number) => T): T[] =>
  Array.from({ length: count }, (_, index) => make(index + 1));

export const KivostoreSpotLocations = EXAMPLES.map(({ id, name, index }) => ({
  battery: -100,
  description: '',
  id,
  is_activated: false,
  lat: (37.4973 + index * 0.0011).toFixed(6),
  lng: (127.0277 + index * 0.0007).toFixed(6),
  parking_image: '',
  region_name: name,
  scooter_number: '0',
  type: 'kivostore_spot',
}));

export const KivostoreSpots = EXAMPLES.map(({ id, name, picture, index }) => ({
  id,
  banner_images: numbered(2 + (index % 4), (number) => picture('banner', number)),
  logo: { url: picture('logo', 1) },
  title: name,
  description: '',
  infos: [
    [{ icon: KivostoreInfoType.TIME, iconSize: 20, text: '10:00 - 21:00' }],
    [
      {
        icon: KivostoreInfoType.HOME,
        iconSize: 20,
        text: name,
        url: `https://shops.example/${index + 1}`,
        iconColor: '#26D07C',
        textColor: '#26D07C',
      },
    ],
  ],
  coupons: numbered(index % 5, (number) => ({
    title: `쿠폰 ${number}`,
    description: `[@JSON={"textDecorationLine":"line-through"}~${number + 1},000원] ${number},000원`,
  })),
  ...(index < 10 && {
    parking_zone_info: {
      type: 'start_discount',
      value: '500원',
      images: numbered(3 + (index % 3), (number) => picture('parking', number)),
    },
  }),
}));

import type { CurrentRide } from '../api/answers';

const won = (value: number) => ({ value, display_value: `${value}원` });

/** A current ride as the service tells of it, to try a screen with. */
export const Sample_Riding: CurrentRide & { start_time: number } = {
  order_id: 1,
  region_id: 1,
  service_zone: { service_regions: [], no_parking_zones: [], geo_fence_areas: [] },
  scooter_number: '123456',
  battery: 80,
  kivoter_status: 'RIDING',
  riding_time: 300,
  riding_pause_seconds: 0,
  riding_distance: 900,
  start_time: 1_767_225_600,
  rate_system: {
    type: 'time',
    description: '1200원\n180원/분',
    price_info: {
      unlock_amount: won(1200),
      riding_pause_amount: won(60),
      unit_sec_per_amount: won(180),
      unit_meter_per_amount: won(0),
    },
  },
  amount_by_section: true,
  model_info: { id: 10, name: 'Kivo' },
  additional_fees: [],
  riding_status_banners: { scriptKey: 'HIDE_NORIDING_STATUS_BANNER_AND_POPUP' },
};

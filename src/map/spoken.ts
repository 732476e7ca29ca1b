/*
 * Keeps the Korean, English and Thai names of the map's pictures and buttons and returns the one
 * that fits the device's language.
 */
import { inDeviceLanguage } from '../foundation/words/locale';
import { t } from '../texts/leaf';

/** Names that only a screen reader speaks, of what shows a mere picture. */
const NAMES = {
  MAP: t('지도', 'Map', 'แผนที่'),
  BATTERY: t('배터리', 'Battery', 'แบตเตอรี่'),
  PARKING_PHOTO: t('주차 사진', 'Parking photo', 'รูปการจอด'),
  MY_LOCATION: t('내 위치', 'My location', 'ตำแหน่งของฉัน'),
  PAUSED_LOCATION: t('일시잠금 위치', 'Where you locked it', 'จุดที่คุณล็อกรถไว้'),
  NORTH_UP: t('북쪽이 위로', 'North up', 'ให้ทิศเหนืออยู่ด้านบน'),
  RING: t('벨 울리기', 'Ring', 'ส่งเสียง'),
  FILTER: t('차종 선택', 'Vehicle type', 'ประเภทรถ'),
  all: t('모든 차종', 'All vehicles', 'รถทุกประเภท'),
  sct: t('킥보드', 'Scooters', 'สกู๊ตเตอร์'),
  byc: t('자전거', 'Bikes', 'จักรยาน'),
};

/**
 * The key type is taken from `NAMES`, so a misspelt key fails to compile. The language is chosen
 * at the call, not when the module loads.
 */
export const spokenName = (key: keyof typeof NAMES): string => inDeviceLanguage(NAMES[key]);

import { isRecord, isValidNumber } from '../values';

export type LevelRow = { level: string; points_required: number; benefits?: string };

export type LevelProgress = {
  myLevelIndex: number;
  next_level?: string;
  next_level_index?: number;
  need_point_next_level?: number;
  current_percent_next_level?: number;
};

/** A row without a threshold cannot be reached, and would leave the way to it unknown. */
export const isLevelRow = (row: unknown): row is LevelRow => isRecord(row) && isValidNumber(row.points_required);

/**
 * Where a rider stands in the level table. Points below every threshold leave the fields of the next level out. The level
 * that the service names wins when it is higher than the points reach.
 */
export function levelProgress(points: number, level: string, rows: LevelRow[], previousIndex: number): LevelProgress {
  if (rows.length === 0) return { myLevelIndex: previousIndex };
  let progress: LevelProgress = { myLevelIndex: previousIndex };
  rows.forEach((row, index) => {
    if (row.points_required > points) return;
    const next = rows.at(index + 1);
    progress = next
      ? {
          myLevelIndex: index,
          next_level: next.level,
          next_level_index: index + 1,
          need_point_next_level: next.points_required - points,
          // Multiplied first: 140 of 1,000 points are 14 percent, while 0.14 x 100 rounds up to 15.
          current_percent_next_level: Math.ceil(Math.min(100, (100 * points) / next.points_required)),
        }
      : {
          myLevelIndex: index,
          next_level: '',
          next_level_index: index,
          need_point_next_level: 0,
          current_percent_next_level: 100,
        };
  });
  const named = rows.findIndex((row) => row.level === level);
  return { ...progress, myLevelIndex: Math.max(progress.myLevelIndex, named) };
}

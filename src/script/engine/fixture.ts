/*
 * Connects the script engine to one plain record in place of the app. Values are read from its
 * fields, and commands, opened screens and logged names are collected in its lists. The sources
 * look into the record at each call, so a test may change a field or replace a list at any time,
 * but must keep the record itself.
 */
import { getValueAtKeyPath, type AnyRecord } from '../../foundation/values';
import { UseFunctionSurroundings } from './functions';
import { UseValueSources } from './values';

/** A small world for tests of script values: a rider with a Korean device in Thailand, unless changed. */
export function scriptWorld() {
  const world = {
    user: {} as AnyRecord,
    storage: {} as AnyRecord,
    cache: {} as AnyRecord,
    texts: {} as AnyRecord,
    language: 'KO',
    country: 'TH',
    /** Commands that were run: [name, props, nextActions]. */
    ran: [] as [unknown, any, any][],
    opened: [] as any[],
    logged: [] as unknown[],
    answer: undefined as unknown,
  };
  UseValueSources({
    userField: (path) => getValueAtKeyPath(world.user, path),
    storageValue: (path) => getValueAtKeyPath(world.storage, path),
    cacheValue: (path) => getValueAtKeyPath(world.cache, path),
    // The language is the last step of the path: ['TITLE'] is looked up as "TITLE^KO".
    localText: (path) => getValueAtKeyPath(world.texts, [...path, world.language].join('^')) ?? 'NO_TEXT',
    tableText: (path) => getValueAtKeyPath(world.texts, path.join('^')) ?? 'NO_TEXT',
    dateText: (seconds, pattern) => `${pattern}@${seconds}`,
    language: () => world.language,
    serviceCountry: () => world.country,
    platform: () => 'android',
  });
  UseFunctionSurroundings({
    registry: {
      // Records the call as it came and runs nothing, so follow-up actions are only seen as the
      // third entry.
      ExcuteAppFunction: (name, props, nextActions) => {
        world.ran.push([name, props, nextActions]);
        return world.answer;
      },
      ExcuteNavigateAction: (request) => {
        world.opened.push(request.navigateAction);
        return world.answer;
      },
    },
    logAction: (name) => {
      if (name) world.logged.push(name);
    },
  });
  return world;
}

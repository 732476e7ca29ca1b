import { ExcuteAppFunction, SetAppFunction, type AppFunction } from '../../foundation/appFunctions';
import type { Registry } from '../engine/functions';
import { ExcuteNavigateAction } from '../engine/registry';

/** What a group works with: it reaches every other command by name. */
export interface CommandTools extends Registry {
  SetAppFunction: (name: string, fn?: AppFunction) => void;
}

/** Registers groups of commands, a later one over an earlier one. */
export function RegisterCommandGroups(...groups: ((tools: CommandTools) => Record<string, AppFunction>)[]): void {
  const tools = { SetAppFunction, ExcuteAppFunction, ExcuteNavigateAction };
  for (const group of groups) {
    for (const [name, command] of Object.entries(group(tools))) SetAppFunction(name, command);
  }
}

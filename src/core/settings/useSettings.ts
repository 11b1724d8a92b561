import type { SettingsValue } from '../../models/settings.ts';
import { useStream } from '../bloc/hooks.ts';
import type { SettingsSectionBloc } from './settingsSection.ts';

/** What holds in a section of the customer's settings; `null` until the phone has told. What is known comes at once. */
export const useSettings = <V extends SettingsValue>(section: SettingsSectionBloc<V>): V | null =>
  useStream<V | null>(section.valueStream, section.knownValue);

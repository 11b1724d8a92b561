import type { Settings } from '../../platform/settings.ts';
import { BlocState } from '../bloc/blocBase.ts';
import { SelectionBloc } from '../bloc/selectionBloc.ts';
import { StorageKey } from '../storage.ts';

/** Where the configuration service answers, which tells how to reach each bank. */
export interface EnvironmentConfig {
  readonly name: string;
  readonly host: string;
  readonly port: number;
  readonly authorization: string;
  /** The one certificate that the service may show, as PEM text. */
  readonly certificate: string;
}

/** A build has one environment. */
export function productionOf(settings: Settings): EnvironmentConfig {
  return {
    name: 'prod',
    host: settings.configurationHost,
    port: settings.configurationPort,
    authorization: `Basic ${settings.configurationCredential}`,
    certificate: settings.configurationCertificate,
  };
}

export abstract class ConfigState extends BlocState {}
export class ConfigLoadingState extends ConfigState {}
export class ConfigChangedState extends ConfigState {}

export class ConfigErrorState extends ConfigState {
  constructor(readonly message: string) {
    super();
  }
}

export class ConfigBloc extends SelectionBloc<EnvironmentConfig, ConfigState> {
  static readonly registeredName = 'core_blocs.ConfigBloc';

  constructor() {
    super(StorageKey.APP_CONFIG);
  }

  async setConfig(config: EnvironmentConfig): Promise<void> {
    this.addState(new ConfigLoadingState());
    if (this.has(config)) {
      await this.choose(config);
      this.addState(new ConfigChangedState());
    } else this.addState(new ConfigErrorState(`Unable to find config: ${config.name}`));
  }

  /** Without an environment: the one chosen earlier, if any. */
  async loadConfig(config?: EnvironmentConfig): Promise<void> {
    if (config) return this.setConfig(config);
    const name = await this.readChoice();
    if (name === null) return;
    const found = this.items.find((item) => item.name === name);
    if (!found) throw new Error(`Unable to find config: ${name}`);
    await this.setConfig(found);
  }
}

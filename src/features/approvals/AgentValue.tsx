import {
  type AgentBrowser,
  type AgentOperatingSystem,
  agentBrowsers,
  agentSystems,
  parseAgentBrowser,
  parseAgentSystem,
} from '../../models/payload.ts';
import { Icon, type IconName } from '../../ui/icons/Icon.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './AgentValue.module.css';

const browserIcons: Record<AgentBrowser, IconName> = {
  CHROME: 'brand-chrome',
  EDGE: 'brand-edge',
  FIREFOX: 'brand-firefox',
  OPERA: 'brand-opera',
  SAFARI: 'brand-safari',
  VIVALDI: 'brand-vivaldi',
  EXPLORER: 'world-www',
  EPIPHANY: 'world-www',
};

const systemIcons: Record<AgentOperatingSystem, IconName> = {
  ANDROID: 'brand-android',
  LINUX: 'terminal-2',
  MAC: 'brand-apple',
  IOS: 'brand-apple',
  WINDOWS_7: 'brand-windows',
  WINDOWS_8: 'brand-windows',
  WINDOWS_8_1: 'brand-windows',
  WINDOWS_10: 'brand-windows',
  WINDOWS_VISTA: 'brand-windows',
  WINDOWS_XP: 'brand-windows',
  WINDOWS: 'brand-windows',
  UBUNTU: 'brand-ubuntu',
  DEBIAN: 'brand-debian',
  FEDORA: 'terminal-2',
};

/** From which browser somebody logged in. */
export function BrowserValue({ value }: { value: string }) {
  const browser = parseAgentBrowser(value);
  return browser ? (
    <Agent icon={browserIcons[browser]} name={agentBrowsers[browser]} />
  ) : (
    <Agent icon="world" name={value} />
  );
}

export function SystemValue({ value }: { value: string }) {
  const system = parseAgentSystem(value);
  return system ? (
    <Agent icon={systemIcons[system]} name={agentSystems[system]} />
  ) : (
    <Agent icon="help" name={value} />
  );
}

function Agent({ icon, name }: { icon: IconName; name: string }) {
  return (
    <span className={css.agent}>
      <Icon name={icon} size={16} />
      <AppTextView text={name} size={14} />
    </span>
  );
}

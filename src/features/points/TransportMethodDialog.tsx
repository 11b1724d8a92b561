import { AppCircleButton } from '../../ui/buttons/AppCircleButton.tsx';
import { AppDialog } from '../../ui/dialogs/AppDialog.tsx';
import type { IconName } from '../../ui/icons/Icon.tsx';
import type { MapMode } from './mapsLauncher.ts';
import css from './TransportMethodDialog.module.css';

const methods: readonly { mode: MapMode; icon: IconName; label: string }[] = [
  { mode: 'driving', icon: 'car', label: 'Samochodem' },
  { mode: 'walking', icon: 'walk', label: 'Pieszo' },
  { mode: 'bicycling', icon: 'bike', label: 'Rowerem' },
];

/** Asks how the customer wants to get there. */
export function TransportMethodDialog({ onChoose }: { onChoose: (mode: MapMode) => void }) {
  return (
    <AppDialog title="Metoda transportu">
      <div className={css.methods}>
        {methods.map(({ mode, icon, label }) => (
          <AppCircleButton key={mode} icon={icon} label={label} onPress={() => onChoose(mode)} />
        ))}
      </div>
    </AppDialog>
  );
}

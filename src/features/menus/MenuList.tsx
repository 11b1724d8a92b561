import { useRef } from 'react';
import { appLogger } from '../../core/log.ts';
import type { AclRights } from '../../core/rights/rights.ts';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { keepTogether } from '../../ui/format/texts.ts';
import { useAwaited } from '../../ui/gates/useAwaited.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { dismissNotification, notifyError } from '../../ui/notifications/notify.ts';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { InfoTextRow } from '../../ui/text/InfoTextRow.tsx';
import { type MenuEntry, type MenuSection, shownSections } from './menu.ts';
import css from './MenuList.module.css';

interface MenuListProps {
  sections: readonly MenuSection[];
  rights: AclRights;
  iconSize?: number;
}

/** A menu under headings. It appears once it is known what the customer may open, so that nothing moves. */
export function MenuList({ sections, rights, iconSize = 24 }: MenuListProps) {
  const shown = useAwaited(() => shownSections(sections, rights), [sections, rights]);
  if (!shown) return <ModalProgress busy />;
  return shown.value.map(({ title, entries }) => (
    <section key={title}>
      <InfoTextRow text={title} />
      <div className={css.entries}>
        {entries.map((entry) => (
          <MenuEntryRow key={entry.key} entry={entry} iconSize={iconSize} />
        ))}
      </div>
    </section>
  ));
}

function MenuEntryRow({ entry, iconSize }: { entry: MenuEntry; iconSize: number }) {
  const { title, icon, image, colour = 'button-1' } = entry;
  const isOpening = useRef(false);

  async function open(): Promise<void> {
    if (isOpening.current) return;
    isOpening.current = true;
    dismissNotification();
    try {
      await entry.open();
    } catch (error) {
      appLogger().severe(`Unable to open ${entry.key}.`, error);
      notifyError(title, 'Nie udało się otworzyć tej strony. Spróbuj ponownie.');
    } finally {
      isOpening.current = false;
    }
  }

  return (
    <AppInkWell className={css.entry} onPress={() => void open()}>
      <span className={css.line}>
        <span className={css.slot}>
          {image ? (
            <Picture path={image} width={29} height={29} />
          ) : (
            <AppIconView name={icon} size={iconSize} colour={colour} />
          )}
        </span>
        <span className={css.title}>{keepTogether(title)}</span>
        <RowChevron />
      </span>
    </AppInkWell>
  );
}

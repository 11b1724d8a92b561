import { useRef } from 'react';
import { appLogger } from '../../core/log.ts';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { typeset } from '../../ui/format/texts.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { dismissNotification, notifyError } from '../../ui/notifications/notify.ts';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { InfoTextRow } from '../../ui/text/InfoTextRow.tsx';
import type { MenuEntry, MenuSection } from './menu.ts';
import { useMenuPlaces } from './useMenuPlaces.ts';
import css from './MenuList.module.css';

interface MenuListProps {
  sections: readonly MenuSection[];
  iconSize?: number;
}

/** A menu under headings. Each entry can be tapped once it is known that the customer may open it. */
export function MenuList({ sections, iconSize = 24 }: MenuListProps) {
  const menu = useMenuPlaces(sections);
  if (!menu) return <ModalProgress busy />;
  return menu.map(({ title, places }) => (
    <section key={title}>
      <InfoTextRow text={title} />
      <div className={css.entries}>
        {places.map(({ entry, isOffered }) => (
          <MenuEntryRow key={entry.key} entry={entry} isOffered={isOffered} iconSize={iconSize} />
        ))}
      </div>
    </section>
  ));
}

interface MenuEntryRowProps {
  entry: MenuEntry;
  isOffered: boolean;
  iconSize: number;
}

function MenuEntryRow({ entry, isOffered, iconSize }: MenuEntryRowProps) {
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
    <AppInkWell className={css.entry} isDisabled={!isOffered} onPress={() => void open()}>
      <span className={css.line}>
        <span className={css.slot}>
          {image ? (
            <Picture path={image} width={29} height={29} />
          ) : (
            <AppIconView name={icon} size={iconSize} colour={colour} />
          )}
        </span>
        <span className={css.title}>{typeset(title)}</span>
        <RowChevron />
      </span>
    </AppInkWell>
  );
}

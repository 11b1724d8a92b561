import { useEffect } from 'react';
import { useOwnBloc } from '../../../core/bloc/hooks.ts';
import { Icon } from '../../../ui/icons/Icon.tsx';
import { ScreenFrame } from '../../../ui/layout/ScreenFrame.tsx';
import { ErrorMessageView } from '../../../ui/states/ErrorMessageView.tsx';
import { LoadStateView } from '../../../ui/states/LoadStateView.tsx';
import { AppTextView } from '../../../ui/text/AppTextView.tsx';
import { type OpenSourceLicence, OpenSourceLicencesBloc } from './openSourceLicences.ts';
import css from './OpenSourceLicencesScreen.module.css';

/** Whose work the application builds on. */
export function OpenSourceLicencesScreen() {
  const licences = useOwnBloc(() => new OpenSourceLicencesBloc());
  const load = () => void licences.load();
  useEffect(() => void licences.load(), [licences]);
  return (
    <ScreenFrame title="Licencje Open Source">
      <LoadStateView
        bloc={licences}
        className={css.notice}
        error={() => <ErrorMessageView message="Nie udało się wczytać licencji." onRetry={load} />}
      >
        {(all) => all.map((licence) => <OpenSourceLicenceCard key={licence.name} {...licence} />)}
      </LoadStateView>
    </ScreenFrame>
  );
}

function OpenSourceLicenceCard({ name, author, year, licence, text }: OpenSourceLicence) {
  return (
    <details className={css.card}>
      <summary className={css.name}>
        {name}
        <Icon name="chevron-down" size={14} className={css.mark} />
      </summary>
      <div className={css.facts}>
        <AppTextView as="p" text={`Autor: ${author}`} />
        {year && <AppTextView as="p" text={`Rok: ${year}`} />}
        <AppTextView as="p" text={`Licencja: ${licence}`} />
        <p className={css.text} lang="en">
          {text}
        </p>
      </div>
    </details>
  );
}

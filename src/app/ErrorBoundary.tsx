import { Component, type ReactNode } from 'react';
import { PageContext } from '../core/navigation/page.ts';
import { translate } from '../core/translate.ts';
import { AppTopBar } from '../ui/bars/AppTopBar.tsx';
import { AppFilledButton } from '../ui/buttons/AppFilledButton.tsx';
import { AppTextLabel } from '../ui/text/AppTextLabel.tsx';
import css from './ErrorBoundary.module.css';

interface Props {
  children: ReactNode;
  onError(error: unknown): void;
}

/** A page that cannot be drawn costs that page, never the application. */
export class ErrorBoundary extends Component<Props, { failed: boolean }> {
  static override contextType = PageContext;
  override state = { failed: false };
  /** What the page failed with last. */
  private error: unknown;

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown): void {
    this.props.onError(error);
    // The very same error after a new try: the file of the page did not arrive, and only a new start asks for it.
    if (error === this.error) location.reload();
    this.error = error;
  }

  override render(): ReactNode {
    if (!this.state.failed) return this.props.children;
    return (
      <>
        <AppTopBar />
        <div className={css.message} role="alert">
          <AppTextLabel as="h1" text="Coś poszło nie tak" size={20} />
          <AppTextLabel as="p" text="Nie udało się pokazać tego ekranu." weight={400} />
          <AppFilledButton
            className={css.retry}
            label={translate('view_splash_buttonTryAgain')}
            onPress={() => this.setState({ failed: false })}
          />
        </div>
      </>
    );
  }
}

import { useEffect } from 'react';
import { useOnState, useOwnBloc } from '../../core/bloc/hooks.ts';
import { EmptyState, LoadedState } from '../../core/bloc/loadState.ts';
import { HtmlText } from '../../ui/html/HtmlText.tsx';
import { LoadStateView } from '../../ui/states/LoadStateView.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { WebContentBloc } from './webContentBloc.ts';

/** A document that stands elsewhere, shown in its place among the details. */
export function WebContentView({ address, onRead }: { address: string; onRead?: () => void }) {
  const bloc = useOwnBloc(() => new WebContentBloc(address));
  useOnState(bloc, (state) => {
    if (state instanceof LoadedState || state instanceof EmptyState) onRead?.();
  });
  useEffect(() => void bloc.load(), [bloc]);
  return (
    <LoadStateView
      bloc={bloc}
      noContent={<NoContentView header={null} body="Brak treści do wyświetlenia." />}
      onRetry={() => void bloc.load()}
    >
      {(text) => <HtmlText html={text} />}
    </LoadStateView>
  );
}

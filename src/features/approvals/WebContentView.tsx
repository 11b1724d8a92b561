import { useEffect } from 'react';
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { HtmlText } from '../../ui/html/HtmlText.tsx';
import { LoadStateView } from '../../ui/states/LoadStateView.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { WebContentBloc } from './webContentBloc.ts';

/** A document that stands elsewhere, shown in its place among the details. */
export function WebContentView({ address }: { address: string }) {
  const bloc = useOwnBloc(() => new WebContentBloc(address));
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

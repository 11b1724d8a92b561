import { useEffect } from 'react';
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { HtmlText } from '../html/HtmlText.tsx';
import { BlocStateView } from '../states/BlocStateView.tsx';
import { NoContentView } from '../states/NoContentView.tsx';
import {
  WebContentBloc,
  WebContentEmptyState,
  WebContentErrorState,
  WebContentLoadedState,
  WebContentLoadingState,
} from './webContentBloc.ts';

const kinds = {
  loading: WebContentLoadingState,
  content: WebContentLoadedState,
  noContent: WebContentEmptyState,
  error: WebContentErrorState,
};

/** A document that stands elsewhere, shown in its place among the details. */
export function WebContentView({ address }: { address: string }) {
  const bloc = useOwnBloc(() => new WebContentBloc(address));
  useEffect(() => void bloc.load(), [bloc]);
  return (
    <BlocStateView
      bloc={bloc}
      kinds={kinds}
      noContent={<NoContentView header={null} body="Brak treści do wyświetlenia." />}
      onRetry={() => void bloc.load()}
    >
      {({ text }) => <HtmlText html={text} />}
    </BlocStateView>
  );
}

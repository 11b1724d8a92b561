import { useEffect } from 'react';
import { useOwnBloc } from '../../core/bloc/hooks';
import { HtmlText } from '../html/HtmlText';
import { BlocStateView } from '../states/BlocStateView';
import { NoContentView } from '../states/NoContentView';
import {
  WebContentBloc,
  WebContentEmptyState,
  WebContentErrorState,
  WebContentLoadedState,
  WebContentLoadingState,
} from './webContentBloc';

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

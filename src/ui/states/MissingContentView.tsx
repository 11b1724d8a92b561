import { StateIllustrationView } from './StateIllustrationView.tsx';

/** Fills a page that has nothing to show. */
export function MissingContentView({ header, body }: { header: string; body: string }) {
  return <StateIllustrationView picture="resources/images/no_content.svg" header={header} body={body} />;
}

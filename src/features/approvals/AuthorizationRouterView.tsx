import type { MobileAuthorization } from '../../models/authorization.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { ErrorContent } from '../../ui/states/ErrorContent.tsx';
import { AuthorizationDetailsView } from './AuthorizationDetailsView.tsx';
import { type ApprovalWords, operationWords } from './approvalWords.ts';
import { MobileAuthDetailsScreen } from './MobileAuthDetailsScreen.tsx';

interface AuthorizationRouterViewProps {
  authorization: MobileAuthorization;
  /** The static token of the authorization's profile. */
  token: string;
  words?: ApprovalWords;
}

/** An authorization that is still open can be decided on, any other one can be read. */
export function AuthorizationRouterView(props: AuthorizationRouterViewProps) {
  const { authorization, words = operationWords } = props;
  const { isActive, signType } = authorization;
  if (!isActive) return <AuthorizationDetailsView authorization={authorization} />;
  if (signType === 'P' || signType === 'PO') return <MobileAuthDetailsScreen {...props} />;
  return (
    <ScreenFrame title={words.title}>
      <ErrorContent
        header="Przepraszamy"
        body="Wystąpił nieoczekiwany błąd aplikacji. Jeżeli problem będzie się powatrzał, prosimy o kontakt z bankiem w celu weryfikacji przyczyny."
      />
    </ScreenFrame>
  );
}

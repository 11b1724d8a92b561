import { usePage } from '../../core/navigation/page.ts';
import type { PermissionMissingState } from '../../core/phone/permissionService.ts';
import { translate } from '../../core/translate.ts';
import { AppTopBar } from '../../ui/bars/AppTopBar.tsx';
import { PermissionDeniedView } from '../../ui/states/PermissionDeniedView.tsx';

/** The phone does not let the application do what the customer wanted. */
export function NoPermissionScreen({ missing }: { missing: PermissionMissingState }) {
  const page = usePage();
  const { header, body, action } = missing;
  const run =
    action &&
    (() => {
      action();
      page?.close();
    });
  return (
    <>
      <AppTopBar title={translate('no_permission_header')} />
      <PermissionDeniedView
        header={header ?? translate('no_permission_header')}
        body={body ?? translate('no_permission_body')}
        onAction={run ?? undefined}
      />
    </>
  );
}

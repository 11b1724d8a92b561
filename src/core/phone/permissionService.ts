import { BlocState, HoldingBloc } from '../bloc/blocBase.ts';
import { type TranslateKeys, translate } from '../translate.ts';

export class PermissionMissingState extends BlocState {
  constructor(
    readonly header: string | null,
    readonly body: string | null,
    readonly action: (() => void) | null,
  ) {
    super();
  }
}

/** What the customer reads, and what he may do about it; texts left out name the missing permission. */
export interface MissingPermission {
  header?: string;
  body?: string;
  action?: () => void;
}

/** Features tell here that the phone does not let them do something; the root shows it. */
export class PermissionService extends HoldingBloc<PermissionMissingState> {
  static readonly registeredName = 'blocs_permission.SystemPermissionBloc';
  override readonly keepAtRoot = true;

  reportMissingCamera = (details?: MissingPermission) => this.reportNamed('permission_camera', details);
  reportMissingGallery = (details?: MissingPermission) => this.reportNamed('permission_gallery', details);
  reportMissingFaceId = (details?: MissingPermission) => this.reportNamed('permission_face_id', details);
  reportMissingExternalStorage = (details?: MissingPermission) =>
    this.reportNamed('permission_external_storage', details);

  reportMissing({ header, body, action }: MissingPermission): void {
    this.addState(new PermissionMissingState(header ?? null, body ?? null, action ?? null));
  }

  private reportNamed(key: TranslateKeys, { header, body, action }: MissingPermission = {}): void {
    const permission = translate(key);
    this.reportMissing({
      header: header ?? translate('no_permission_header_params', { permission }),
      body: body ?? translate('no_permission_body_params', { permission }),
      action,
    });
  }
}

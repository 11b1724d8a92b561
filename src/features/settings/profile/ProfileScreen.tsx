import { TabbedScreen } from '../../../ui/layout/TabbedScreen.tsx';
import { LoginHistoryView } from './LoginHistoryView.tsx';
import { PersonalDataView } from './PersonalDataView.tsx';

export function ProfileScreen() {
  return (
    <TabbedScreen
      title="Mój profil"
      tabs={[
        { id: 'data', title: 'Dane profilu', view: <PersonalDataView /> },
        { id: 'logins', title: 'Historia logowań', view: <LoginHistoryView /> },
      ]}
    />
  );
}

import { askToConfirm } from '../../ui/dialogs/askToConfirm.tsx';

export const askToDiscard = (): Promise<boolean> =>
  askToConfirm({
    title: 'Niezapisane ustawienia',
    text: 'Czy na pewno chcesz odrzucić zmiany?',
    confirm: 'ODRZUĆ ZMIANY',
    cancel: 'WRÓĆ',
  });

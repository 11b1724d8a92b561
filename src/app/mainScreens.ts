import { lazy } from 'react';
import { installMainScreens } from '../core/navigation/navigation.ts';
import { ActivationWelcomeScreen } from '../views/activation/ActivationWelcomeScreen.tsx';

const LoginScreen = lazy(() =>
  import('../views/login/LoginScreen.tsx').then((file) => ({ default: file.LoginScreen })),
);
const HomeScreen = lazy(() =>
  import('../views/home/HomeScreen.tsx').then((file) => ({ default: file.HomeScreen })),
);

/** A new customer's first screen comes with the application, the others when they are first wanted. */
export function registerMainScreens(): void {
  installMainScreens({ home: HomeScreen, login: LoginScreen, activation: ActivationWelcomeScreen });
}

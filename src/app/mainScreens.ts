import { lazy } from 'react';
import { installMainScreens } from '../core/navigation/navigation';
import { ActivationWelcomeScreen } from '../views/activation/ActivationWelcomeScreen';

const LoginScreen = lazy(() =>
  import('../views/login/LoginScreen').then((file) => ({ default: file.LoginScreen })),
);
const HomeScreen = lazy(() =>
  import('../views/home/HomeScreen').then((file) => ({ default: file.HomeScreen })),
);

/** A new customer's first screen comes with the application, the others when they are first wanted. */
export function registerMainScreens(): void {
  installMainScreens({ home: HomeScreen, login: LoginScreen, activation: ActivationWelcomeScreen });
}

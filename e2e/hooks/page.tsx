import { useEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { NavigatorView } from '../../src/app/NavigatorView.tsx';
import { ScreensPage } from '../../src/app/RootApp.tsx';
import { BlocState, HoldingBloc } from '../../src/core/bloc/blocBase.ts';
import { useBlocState, useOnState, useOwnBloc } from '../../src/core/bloc/hooks.ts';
import { outerNavigator, screenNavigator } from '../../src/core/navigation/navigation.ts';
import type { Navigator } from '../../src/core/navigation/navigator.ts';
import { useOnReturn, useWayOn } from '../../src/core/navigation/page.ts';
import '../../src/ui/base.css';

class TextState extends BlocState {
  constructor(readonly text: string) {
    super();
  }
}

class TextBloc extends HoldingBloc<TextState> {
  constructor(text: string) {
    super();
    this.say(text);
  }

  say(text: string): void {
    this.addState(new TextState(text));
  }
}

const accounts = { home: new TextBloc('nothing yet'), savings: new TextBloc('interest') };
/** What the screen did, in its order. */
const done: string[] = [];

function Screen() {
  const [name, setName] = useState<keyof typeof accounts>('home');
  const account = accounts[name];
  const state = useBlocState(account);
  useOnState(account, ({ text }) => done.push(`${name}: ${text}`));
  useOnReturn(() => done.push('came back'));
  // Fails the first time, as a button may whose page has to be loaded.
  const goOn = useWayOn(() => done.push('tried') > 1);
  useOwnBloc(() => ({ dispose: () => done.push('ended') }));
  return (
    <main>
      <output>{state?.text}</output>
      <button type="button" onClick={() => setName(name === 'home' ? 'savings' : 'home')}>
        Other account
      </button>
      <button type="button" onClick={() => void goOn()}>
        Go on
      </button>
      <QuickAnswer />
    </main>
  );
}

/** The account speaks after the screen was drawn, and before it listens. */
function QuickAnswer() {
  useEffect(() => accounts.home.say('quick answer'), []);
  return null;
}

void outerNavigator.push(<ScreensPage />);
void screenNavigator.push(<main />);
createRoot(document.getElementById('root')!).render(<NavigatorView navigator={outerNavigator} />);

const controls = {
  accounts,
  done,
  /** Pages over the screen, and over all of the application. */
  navigators: [screenNavigator, outerNavigator],
  openScreen: () => void screenNavigator.push(<Screen />),
  cover: (navigator: Navigator) => void navigator.push(<main />),
};
export type Controls = typeof controls;
Object.assign(window, { controls });

import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {generateTranslation} from '@lmco/core-translation';
import {asyncAlert} from '@lmco/effects-async-alert';
import {selectIsAuthorizedFromStateProvider} from '@lmco/smodule-auth';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {usePreventRemove as useLibraryGuard, useRoute} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {containerRef} from '../container';
import {isRouteOpen} from '../route-life';
import type {NavigationAction} from '../types';
import type {WrittenPage} from '../unsaved';
import {registerWritten} from '../unsaved';
import {useNavigation} from './hooks';

const {t} = generateTranslation(
  {
    ru: {
      translation: {
        unsaved: {
          title: 'Уйти со страницы?',
          text: 'То, что вы ввели, не сохранится',
          stay: 'Остаться',
          leave: 'Уйти',
        },
      },
    },
  },
  'unsaved',
);

const isSignedIn = (): boolean => selectIsAuthorizedFromStateProvider(stateProvider);

const askToLeave = async (): Promise<boolean> =>
  (await asyncAlert(
    t('title'),
    t('text'),
    {id: 'stay', text: t('stay'), style: 'cancel'},
    {id: 'leave', text: t('leave'), style: 'destructive'},
  )) === 'leave';

/** Whoever has agreed to leave isn't asked again on the way: a shop takes its time to be chosen. */
const ON_THE_WAY_MS = 20_000;

const isBack = ({type}: NavigationAction): boolean => type === 'GO_BACK' || type === 'POP';

/** Whoever presses "back" is on no way any more: it has led nowhere. What closes pages on that way names no source. */
const isPressedBack = ({type, source}: NavigationAction): boolean =>
  type === 'GO_BACK' || (type === 'POP' && source !== undefined);

/** The page puts its own next step in its place, and what is written goes along. */
const isNextStep = ({type}: NavigationAction): boolean => type === 'REPLACE';

type Options = {
  /** Asks in the page's own words, or saves. Gives whether the page may go. */
  readonly ask?: () => Promise<boolean>;
  /** The page below keeps what is written, for as long as it is open itself. */
  readonly isKeptBelow?: boolean;
};

/**
 * What is written on a page isn't taken away without a question, whatever leads to another one: "back", a swipe, the
 * browser's buttons, a link, a push. "Stay" leaves all as it is, and "leave" goes on to where the way led. `isUnsaved` is
 * asked at that very moment, so that a page which has just been saved closes at once.
 */
export const useUnsaved = (
  isUnsaved: () => boolean,
  {ask = askToLeave, isKeptBelow = false}: Options = {},
): void => {
  const navigation = useNavigation();
  const {key} = useRoute();
  const [isCustomers] = useState(isSignedIn);
  const latest = useAutoUpdatedRef({isUnsaved, ask});
  const [page] = useState((): WrittenPage => {
    let asked: Promise<boolean> | undefined;
    let agreedAt = 0;
    const put = async (): Promise<boolean> => {
      const mayGo = await latest.current.ask().finally(() => {
        asked = undefined;
      });
      if (mayGo) agreedAt = Date.now();
      return mayGo;
    };
    return {
      routeKey: key,
      isHeld: action =>
        latest.current.isUnsaved() &&
        // Nothing of a customer who has left stays for the next one.
        (!isCustomers || isSignedIn()) &&
        (Date.now() - agreedAt > ON_THE_WAY_MS || (action !== undefined && isPressedBack(action))),
      ask: () => {
        asked ??= put();
        return asked;
      },
    };
  });
  useEffect(() => registerWritten(page), [page]);
  /** Of several ways that were tried meanwhile, the last. */
  const way = useRef<NavigationAction>(undefined);
  useLibraryGuard(isUnsaved(), async ({data: {action}}) => {
    if (!page.isHeld(action) || isNextStep(action) || (isKeptBelow && isBack(action))) {
      navigation.dispatch(action);
      return;
    }
    const isFirst = way.current === undefined;
    way.current = action;
    if (!isFirst) return;
    const front = containerRef.getCurrentRoute()?.key;
    const mayGo = await page.ask();
    const last = way.current;
    way.current = undefined;
    // Once saved the page may have closed by itself, and a link may have opened another one over it.
    const isInFront = isRouteOpen(key) && containerRef.getCurrentRoute()?.key === front;
    if (mayGo && (isInFront || !isBack(last))) navigation.dispatch(last);
  });
};

/** For the screen of a module: what that knows by now counts, not what was drawn last. */
export const useUnsavedState = <State>(
  instanceID: string,
  isUnsaved: (state: State) => boolean,
  options?: Options,
): void => {
  const isUnsavedNow = () => {
    const state = stateProvider.getStateForId(instanceID)?.get() as State | undefined;
    return state !== undefined && isUnsaved(state);
  };
  // The next steps of a form lie over this one, which else wouldn't hear of what is written there.
  useComputed(isUnsavedNow, [instanceID, isUnsaved]);
  useUnsaved(isUnsavedNow, options);
};

import {randomUuid} from '@lmco/core-runtime';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, LoaderWrapper} from '@lmco/dsgn-sstm/views';
import {openTab} from '@lmco/effects-device';
import {useCallback, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {RETURN_PATH, replaceAppWithBank, watchBankReturns} from '../returns.web';
import {t} from '../texts';
import type {BankPageView} from './bank-page.types';

const TAB_CHECK_MS = 500;

const withReturn = (uri: string, visit: string): string => {
  const url = new URL(uri);
  url.searchParams.set('return_url', window.location.origin + RETURN_PATH + visit);
  return url.href;
};

/** Converts "/bank_return/<visit>/success?id=1" to the URL at which the page itself would have ended. */
const toPageAddress = (uri: string, end: string): string => uri.replace(/[?#].*$/, '') + end;

/**
 * Banks don't allow their pages in frames, and a frame can't report the URLs of other sites. So the page
 * opens in its own tab, which returns to the app at the end.
 */
export const BankPage: BankPageView = ({source: {uri}, onUrlChange, onRefresh, mayReplaceApp = false}) => {
  const {styles} = useStyles(stylesheet);
  const [visit] = useState(randomUuid);
  const [tab, setTab] = useState<Window>();
  const [isClosed, setIsClosed] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);
  const replaceApp = useCallback(
    () => setIsLeaving(replaceAppWithBank(withReturn(uri, visit))),
    [uri, visit],
  );
  const open = useCallback(() => {
    const newTab = openTab(withReturn(uri, visit));
    setIsClosed(false);
    setTab(newTab);
    return newTab !== undefined;
  }, [uri, visit]);
  // Browsers inside other apps have no tabs.
  const openAfterPress = () => open() || replaceApp();

  const opened = useRef<string>(undefined);
  useEffect(() => {
    // Browsers only open a tab directly after a press.
    const mayOpenTab = navigator.userActivation?.isActive === true;
    if (opened.current === uri || !(mayOpenTab || mayReplaceApp)) return;
    opened.current = uri;
    // Firefox runs other tasks while it opens a tab. React throws an error if one of them renders during an effect.
    queueMicrotask(() => {
      if (!(mayOpenTab && open()) && mayReplaceApp) replaceApp();
    });
  }, [uri, open, replaceApp, mayReplaceApp]);

  useEffect(() => {
    if (!isLeaving) return undefined;
    // The browser's Back button can restore the app as it was.
    const comeBack = ({persisted}: PageTransitionEvent) => {
      if (!persisted) return;
      setIsLeaving(false);
      setIsClosed(true);
    };
    window.addEventListener('pageshow', comeBack);
    return () => window.removeEventListener('pageshow', comeBack);
  }, [isLeaving]);

  useEffect(
    () =>
      watchBankReturns(path => {
        const own = RETURN_PATH + visit;
        if (!path.startsWith(own)) return false;
        onUrlChange(toPageAddress(uri, path.slice(own.length)));
        return true;
      }),
    [uri, visit, onUrlChange],
  );

  useEffect(() => {
    if (!tab) return undefined;
    const timer = setInterval(() => {
      if (!tab.closed) return;
      setTab(undefined);
      setIsClosed(true);
    }, TAB_CHECK_MS);
    return () => clearInterval(timer);
  }, [tab]);

  const [text, buttonText] = tab
    ? [t('inOtherTab'), t('openAgain')]
    : isClosed
      ? [t('closed'), t('openAgain')]
      : [t('toOpen'), t('open')];
  if (isLeaving) return <LoaderWrapper isLoading />;
  return (
    <View style={styles.notice}>
      <BlockNotice
        image={EIllustrations.IllustrationMCashbox}
        text={text}
        buttonText={buttonText}
        onPress={(tab || isClosed) && onRefresh ? onRefresh : openAfterPress}
        testID="BankPage"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({notice: {paddingHorizontal: paddings.x16}}));

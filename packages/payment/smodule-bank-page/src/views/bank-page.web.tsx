import {randomUuid} from '@lmco/core-runtime';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice} from '@lmco/dsgn-sstm/views';
import {useCallback, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {RETURN_PATH, watchReturns} from '../returns.web';
import {t} from '../texts';
import type {BankPageView} from './bank-page.types';

const TAB_CHECK_MS = 500;

/** The page must not reach the app through the tab that opened it. */
const openTab = (url: string): Window | undefined => {
  const tab = window.open('', '_blank');
  if (!tab) return undefined;
  tab.opener = null;
  tab.location.replace(url);
  return tab;
};

const withReturn = (uri: string, visit: string): string => {
  const url = new URL(uri);
  url.searchParams.set('return_url', window.location.origin + RETURN_PATH + visit);
  return url.href;
};

/** "/bank_return/<visit>/success?id=1" stands for the same end of the page itself. */
const toPageAddress = (uri: string, end: string): string => uri.replace(/[?#].*$/, '') + end;

/**
 * A frame tells nothing of foreign pages, and banks don't let themselves be framed: the page opens in a tab of its own,
 * which leads back to the app in the end.
 */
export const BankPage: BankPageView = ({source: {uri}, onAddress, onAgain}) => {
  const {styles} = useStyles(stylesheet);
  const [visit] = useState(randomUuid);
  const [tab, setTab] = useState<Window>();
  const [isClosed, setIsClosed] = useState(false);
  const open = useCallback(() => {
    setIsClosed(false);
    setTab(openTab(withReturn(uri, visit)));
  }, [uri, visit]);

  const opened = useRef<string>(undefined);
  useEffect(() => {
    // Browsers open a tab only just after a press.
    if (opened.current === uri || !navigator.userActivation?.isActive) return;
    opened.current = uri;
    open();
  }, [uri, open]);

  useEffect(
    () =>
      watchReturns(path => {
        const own = RETURN_PATH + visit;
        if (!path.startsWith(own)) return false;
        onAddress(toPageAddress(uri, path.slice(own.length)));
        return true;
      }),
    [uri, visit, onAddress],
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
  return (
    <View style={styles.notice}>
      <BlockNotice
        image={EIllustrations.IllustrationMCashbox}
        text={text}
        buttonText={buttonText}
        onPress={tab || isClosed ? (onAgain ?? open) : open}
        testID="BankPage"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({notice: {paddingHorizontal: paddings.x16}}));

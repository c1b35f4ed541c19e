import {BlockNotice} from '@lmco/dsgn-sstm/views';
import {useEffect, useRef} from 'react';
import {Linking} from 'react-native';
import type {LandingPageView} from './landing-page.types';
import {t} from './texts';

/** A frame couldn't tell which links are pressed in it: the page opens in a tab of its own. */
export const LandingPage: LandingPageView = ({link, onLeave}) => {
  const open = () => {
    void Linking.openURL(link);
    onLeave();
  };
  const latest = useRef(open);
  useEffect(() => {
    // Browsers open a tab only after a press; a link that opened the app was pressed elsewhere.
    if (navigator.userActivation?.isActive) latest.current();
  }, []);
  return <BlockNotice text={t('inOtherTab')} buttonText={t('open')} onPress={open} testID="TermsLanding" />;
};

import {createStyleSheet, ShadowSize, Shadows, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {ReactNode} from 'react';
import {useRef, useState} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const SHADOW = Shadows.Soft[ShadowSize.M];

/** The customer isn't reading rows that have only just appeared. */
const APPEARING_MS = 400;

type HeldRowUpdates = {
  /** The rows don't show yet which goods may run out. */
  readonly isHeld: boolean;
  /** Render it above the end of the list, in the view that contains the list. */
  readonly notice: ReactNode;
};

/**
 * On a slow network, the data about goods that may run out arrives late. Rows that the customer is reading
 * don't grow by themselves then: the customer decides when.
 */
export const useHeldRowUpdates = (
  areRowsShown: boolean,
  hasUpdates: boolean,
  onShow?: () => void,
): HeldRowUpdates => {
  const {styles} = useStyles(stylesheet);
  const [answer, setAnswer] = useState<'show' | 'close'>();
  const shownAt = useRef<number>(undefined);
  const isInTime = useRef<boolean>(undefined);
  if (areRowsShown) {
    shownAt.current ??= Date.now();
    if (hasUpdates) isInTime.current ??= Date.now() - shownAt.current < APPEARING_MS;
  }
  const isHeld = isInTime.current !== true && answer !== 'show';
  const show = () => {
    setAnswer('show');
    onShow?.();
  };
  const hasNotice = areRowsShown && hasUpdates && isHeld && answer === undefined;
  useResultAnnounce(hasNotice ? t('late.text') : undefined);
  return {
    isHeld,
    notice: hasNotice ? (
      <View style={styles.notice}>
        <BannerNotification
          type="white"
          shadow={SHADOW}
          description={t('late.text')}
          action={{text: t('late.show'), onPress: show}}
          onRequestClose={() => setAnswer('close')}
          prefixTestID="PrereplacementsNews"
        />
      </View>
    ) : null,
  };
};

const stylesheet = createStyleSheet(({paddings}) => ({
  notice: {position: 'absolute', left: paddings.x4, right: paddings.x4, bottom: paddings.x4},
}));

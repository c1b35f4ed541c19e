import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {ButtonDefault, type ButtonDefaultProps} from '../buttons/button-default';
import type {PictureSource} from '../images/picture.types';
import {TextScroller} from '../layout/text-scroller';
import {Message} from './message';
import {useRetryOnReconnect} from './use-retry-on-reconnect';

export const zeroScreenImageSize = 210;

export interface ZeroScreenProps {
  illustration?: PictureSource;
  title: string;
  subtitle?: string;
  primaryButton?: ButtonDefaultProps;
}

/** Fills a screen that has nothing to show. */
export const ZeroScreen = memo<ZeroScreenProps>(({illustration, title, subtitle, primaryButton}) => {
  const {styles} = useStyles(stylesheet);
  const {title: label, onPress, isLoading, isDisabled} = primaryButton ?? {};
  useRetryOnReconnect(
    typeof label === 'object' ? label.text : label,
    isLoading || isDisabled ? undefined : onPress,
  );
  return (
    <TextScroller style={styles.screen} contentContainerStyle={styles.content}>
      <Message image={illustration} imageSize={zeroScreenImageSize} title={title} description={subtitle}>
        {primaryButton && <ButtonDefault {...primaryButton} />}
      </Message>
    </TextScroller>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  screen: {flex: 1},
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: paddings.x12,
    paddingVertical: paddings.x8,
  },
}));

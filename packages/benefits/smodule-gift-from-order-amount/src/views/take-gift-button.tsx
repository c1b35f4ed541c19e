import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {t} from '../texts';
import type {WithFadeAnimationProps} from './with-fade-animation';
import {WithFadeAnimation} from './with-fade-animation';

export type TakeGiftButtonProps = {
  readonly isLoading: boolean;
  readonly showButton: boolean;
  readonly containerStyle?: WithFadeAnimationProps['style'];
  readonly onPress: () => void;
  readonly onAnimationEnd?: () => void;
  readonly testID?: string | undefined;
};

export const TakeGiftButton = memo((props: TakeGiftButtonProps) => {
  const {isLoading, showButton, containerStyle, onPress, onAnimationEnd, testID} = props;
  return (
    <WithFadeAnimation
      type="fadeIn"
      isStarted={showButton}
      onAnimationEnd={onAnimationEnd}
      style={containerStyle}
    >
      <ButtonDefault
        size="s"
        buttonStyle="black"
        title={{text: t('take'), style: 'semibold'}}
        isLoading={isLoading}
        onPress={onPress}
        prefixTestID={combineTestID(testID, 'Take')}
      />
    </WithFadeAnimation>
  );
});

import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Loader, PressArea, usePicture} from '@lmco/dsgn-sstm/views';
import {FastImage} from '@lmco/utils-images/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {CommentMsg} from '../messages';
import {msgs} from '../messages';
import type {CommentPhoto} from '../state';
import {t} from '../texts';

type Props = {
  readonly photo: CommentPhoto;
  readonly number: number;
  readonly dispatch: (message: CommentMsg) => void;
};

/** A photo with the state of its upload. */
export const PhotoTile = memo(({photo: {id, uri, status}, number, dispatch}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const source = usePicture(uri);
  return (
    <View>
      <PressArea
        accessibilityLabel={t(status === 'failed' ? 'retryPhoto' : 'photo', {number})}
        isDisabled={status !== 'failed'}
        onPress={() => dispatch(msgs.retryPhoto(id))}
      >
        <View style={styles.photo}>
          {/* Visible if a browser can't show an uploaded photo any more after a reload. */}
          <Icon name={IconNames.documentsFile24} color={theme.colors.text.textSecondary} />
          <FastImage source={source} style={styles.picture} />
        </View>
        {status === 'sent' ? null : (
          <View style={styles.veil}>
            {status === 'sending' ? (
              <Loader size="s" />
            ) : (
              <Icon name={IconNames.lineReload24} color={theme.colors.text.textNegative} />
            )}
          </View>
        )}
      </PressArea>
      <PressArea
        accessibilityLabel={t('removePhoto', {number})}
        drawnHeight={24}
        onPress={() => dispatch(msgs.removePhoto(id))}
        style={styles.remove}
      >
        <Icon name={IconNames.notificationCrossRound24} color={theme.colors.text.textSecondary} />
      </PressArea>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, roundings}) => ({
  photo: {
    ...components.hidden,
    alignItems: 'center',
    justifyContent: 'center',
    width: 72,
    height: 72,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  picture: {position: 'absolute', inset: 0},
  veil: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfacePrimary,
    opacity: 0.8,
  },
  remove: {
    position: 'absolute',
    top: -8,
    right: -8,
    borderRadius: 12,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));

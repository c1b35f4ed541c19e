import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, ImageWithFallback, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import dolyameCartBlock from '../../assets/dolyame-cart-block.webp';
import {t} from '../texts';

export type InstallmentCartBlockProps = {
  readonly testID?: string | undefined;
  readonly title: string;
  /** What is missing until the cart can be paid in parts. */
  readonly description?: string | undefined;
  readonly onInfoPress: () => void;
};

/** Tells that a cart can be paid in parts, or from when on. */
export const InstallmentCartBlock = memo(
  ({testID, title, description, onInfoPress}: InstallmentCartBlockProps) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={styles.block} testID={combineTestID(testID, 'InstallmentCartBlock')}>
        <View style={styles.texts}>
          <Typography.BodyMBold style={styles.title}>{title}</Typography.BodyMBold>
          {description ? <Typography.BodyM style={styles.description}>{description}</Typography.BodyM> : null}
        </View>
        <View style={styles.side}>
          <ButtonRound
            icon={IconNames.notificationInfo16}
            size="xs"
            style="secondary"
            accessibilityLabel={t('accessibility.infoButton')}
            onPress={onInfoPress}
          />
          <ImageWithFallback source={dolyameCartBlock} style={styles.picture} />
        </View>
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {background, text}}) => ({
  block: {
    ...components.row,
    padding: paddings.x8,
    borderRadius: roundings.x4,
    backgroundColor: background.backgroundPrimary,
  },
  texts: {flex: 1, gap: paddings.x4, marginRight: paddings.x8},
  // Beside the button there is room that the picture below doesn't leave.
  title: {marginRight: -paddings.x20},
  description: {color: text.textSecondary},
  side: {alignItems: 'flex-end', justifyContent: 'space-between', gap: paddings.x4},
  picture: {width: 64, height: 64},
}));

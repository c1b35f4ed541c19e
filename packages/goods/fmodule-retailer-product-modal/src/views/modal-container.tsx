import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonRound,
  ModalContainer as Card,
  Rectangle,
  ShopEmblem,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {RETAILER_PRODUCT_MODAL_SCREEN} from '../ids';
import type {RetailerViewData} from '../state';
import {t} from '../texts';

export type ModalContainerProps = PropsWithChildren<{
  readonly retailer: RetailerViewData | undefined;
  readonly isLoading: boolean;
  /** When the store delivers. */
  readonly time: string | undefined;
  readonly onClose: () => void;
}>;

/** The bottom sheet of one store, with its name at the top. */
export const ModalContainer = ({retailer, isLoading, time, onClose, children}: ModalContainerProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <Card onOverlayPress={onClose} isRoundedTopAndroid prefixTestID={RETAILER_PRODUCT_MODAL_SCREEN}>
      <View style={styles.header}>
        {retailer ? (
          <>
            <ShopEmblem
              uri={retailer.appearance?.miniLogoImage}
              color={retailer.appearance?.backgroundColor}
              size={44}
            />
            <View style={styles.texts}>
              <Typography.H5Bold numberOfLines={1} accessibilityRole="header">
                {retailer.name}
              </Typography.H5Bold>
              <Typography.BodyS style={time ? styles.quiet : styles.error}>
                {time ?? t('error')}
              </Typography.BodyS>
            </View>
          </>
        ) : (
          <View style={styles.texts}>
            {isLoading ? (
              <Skeleton padding={0}>
                <Rectangle width={160} height={20} radius={theme.roundings.x4} />
                <Rectangle width={96} height={14} radius={theme.roundings.x4} marginTop={6} />
              </Skeleton>
            ) : null}
          </View>
        )}
        <ButtonRound
          icon={IconNames.lineCross16}
          style="secondary"
          onPress={onClose}
          accessibilityLabel={t('close')}
          prefixTestID="Close"
        />
      </View>
      {children}
    </Card>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors: {text}}) => ({
  header: {
    ...components.rowAI,
    gap: paddings.x6,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x6,
  },
  texts: {flex: 1},
  quiet: {color: text.textTertiary},
  error: {color: text.textNegative},
}));

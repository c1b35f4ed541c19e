import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ButtonDefault, ButtonRound, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {CountedPhoto} from '@lmco/smodule-prereplacements/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {PreReplacementData} from '../state';
import {t} from '../texts';

type Goods = PreReplacementData['carouselProducts'][number];

/** Maximum number of pictures. More of them would leave no space for the text. */
const MAX_PICTURES = 2;

const ProductPicture = ({goods: {imageUri, count, countText}}: {readonly goods: Goods}) => {
  const source = usePicture(imageUri);
  return <CountedPhoto source={source} isCounted={count > 1} count={count} countText={countText} />;
};

type Props = {
  readonly risky: PreReplacementData;
  readonly onChoose: () => void;
  readonly onClose: () => void;
};

/** Below the content of the screen, so that nothing moves if the notice appears late. */
export const RiskNotice = memo(({risky, onChoose, onClose}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <BottomBar testID="OrderRiskNotice">
      <View style={styles.column}>
        <View style={styles.row}>
          <View style={styles.photos} aria-hidden>
            {risky.carouselProducts.slice(0, MAX_PICTURES).map((goods, index) => (
              <ProductPicture key={index} goods={goods} />
            ))}
          </View>
          <View style={styles.texts}>
            <Typography.BodyMBold>{t('risk.title', {count: risky.lowQuantityCount})}</Typography.BodyMBold>
            <Typography.BodyS style={styles.quiet}>{t('risk.text')}</Typography.BodyS>
          </View>
          <ButtonRound
            icon={IconNames.lineCross16}
            size="s"
            style="secondary"
            accessibilityLabel={t('risk.close')}
            onPress={onClose}
            prefixTestID="OrderRiskClose"
          />
        </View>
        <ButtonDefault size="l" title={t('risk.choose')} onPress={onChoose} prefixTestID="OrderRiskChoose" />
      </View>
    </BottomBar>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  column: {flex: 1, gap: paddings.x6},
  row: {...components.row, gap: paddings.x6},
  photos: {...components.row, gap: paddings.x2},
  texts: {flex: 1, gap: paddings.x1},
  quiet: {color: colors.text.textSecondary},
}));

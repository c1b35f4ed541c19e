import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {View} from 'react-native';
import type {State} from '../state';
import {t} from '../texts';

const STALE_COUNT_MS = 400;

/** Returns the previous count while a new one is loading, but only for a moment, because it is outdated. */
const useShownCount = (count: number | undefined, isCounting: boolean): number | undefined =>
  useIsTakingLong(STALE_COUNT_MS, isCounting) ? undefined : count;

export type ProductCount = {
  readonly count: number | undefined;
  readonly isCounting: boolean;
  readonly hasNoMatches: boolean;
};

export const getProductCount = ({newFiltersData, isShowNotification, products}: State): ProductCount => ({
  count: newFiltersData ? newFiltersData.total : getTotal(products),
  isCounting: newFiltersData?.isCounting ?? false,
  hasNoMatches: isShowNotification,
});

const getTotal = ({data}: State['products']): number | undefined =>
  data && 'data' in data ? (data.data.meta.total ?? undefined) : undefined;

type Props = ProductCount & {readonly onPress: () => void; readonly testID: string};

/** Button with the number of matching products, which applies the selection. */
export const ApplyBar = ({count, isCounting, hasNoMatches, onPress, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const shown = useShownCount(count, isCounting);
  useResultAnnounce(
    hasNoMatches ? `${t('noProductsFilteredTitle')}\n${t('noProductsFilteredDescription')}` : undefined,
  );
  return (
    <View>
      {hasNoMatches ? (
        <View style={styles.notice} testID={`${testID}Nothing`}>
          <Typography.BodyMBold>{t('noProductsFilteredTitle')}</Typography.BodyMBold>
          <Typography.BodyS style={styles.advice}>{t('noProductsFilteredDescription')}</Typography.BodyS>
        </View>
      ) : null}
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={shown === undefined ? t('apply') : t('applyShowCount', {count: shown})}
            isDisabled={hasNoMatches && !isCounting}
            onPress={onPress}
            prefixTestID={testID}
          />
        </View>
      </BottomBar>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors}) => ({
  notice: {
    gap: paddings.x1,
    padding: paddings.x8,
    paddingBottom: paddings.x4,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  advice: {color: colors.text.textSecondary},
  button: {flex: 1},
}));

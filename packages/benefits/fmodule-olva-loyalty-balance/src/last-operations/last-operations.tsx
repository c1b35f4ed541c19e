import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, PressArea, Rectangle, ShelfRow, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Operation} from '../operations/server';
import {t} from '../operations/texts';
import {OperationSum} from '../operations/views/operation-sum';
import {getOperationDate} from '../operations/views/operation-texts';

type Props = {
  readonly isLoading: boolean;
  readonly operations: readonly Operation[] | null;
  readonly onAllButtonPress: () => void;
  readonly onCarouselPress: () => void;
};

const MOST = 8;
const HEIGHT = 92;
const keyOf = ({id}: Operation) => id;

export const LastOperations = ({isLoading, operations, onAllButtonPress, onCarouselPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock
      title={t('heading')}
      link={isLoading ? undefined : {title: t('allBtnTitle'), onPress: onAllButtonPress}}
      testID="LastOperations"
    >
      {isLoading ? (
        <Skeleton padding={0}>
          <Rectangle width="100%" height={HEIGHT} radius={16} />
        </Skeleton>
      ) : (
        <ShelfRow
          data={operations?.slice(0, MOST) ?? []}
          keyExtractor={keyOf}
          renderItem={operation => (
            <PressArea
              onPress={onCarouselPress}
              style={({pressed}) => [styles.card, pressed && styles.pressed]}
            >
              <Typography.BodyS>{t(operation.kind)}</Typography.BodyS>
              <View style={styles.sum}>
                <OperationSum {...operation} accessible={false} />
                <Typography.BodyXs style={styles.date}>{getOperationDate(operation)}</Typography.BodyXs>
              </View>
            </PressArea>
          )}
        />
      )}
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    justifyContent: 'space-between',
    minWidth: 132,
    minHeight: HEIGHT,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
  sum: {alignItems: 'flex-start', gap: paddings.x2},
  date: {color: colors.text.textTertiary},
}));

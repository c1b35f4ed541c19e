import {useDispatch} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {DishType} from '../../shared/records';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {PublicState} from '../state';
import {t} from '../texts';

type DishTypeButtonProps = {
  readonly dishType: DishType;
  readonly onPress: (dishType: DishType) => void;
};

const DishTypeButton = memo(({dishType, onPress}: DishTypeButtonProps) => (
  <ButtonDefault
    size="m"
    buttonStyle="secondary"
    title={{text: dishType.name, style: 'semibold'}}
    onPress={() => onPress(dishType)}
    prefixTestID="AddDishType"
  />
));

type Props = Pick<PublicState, 'isLoading' | 'addMoreState' | 'dishTypes' | 'canAddMoreCombo'> & {
  readonly dispatch: (message: Msg) => void;
};

const AddMoreExpanded = ({dishTypes, canAddMoreCombo, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const handle = useDispatch(dispatch);
  return (
    <PageBlock title={t('addMore.title')}>
      <View style={styles.types}>
        {dishTypes.map(dishType => (
          <DishTypeButton key={dishType.id} dishType={dishType} onPress={handle(msgs.addMore)} />
        ))}
      </View>
      {canAddMoreCombo ? (
        <View style={styles.combo}>
          <ButtonDefault
            size="l"
            buttonStyle="white"
            title={{text: t('addMore.newCombo'), style: 'semibold'}}
            icon={{name: IconNames.linePlus16, position: 'left'}}
            onPress={handle(msgs.addMoreCombo())}
            prefixTestID="AddCombo"
          />
        </View>
      ) : null}
    </PageBlock>
  );
};

const AddMoreSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0}>
        <Rectangle width={120} height={24} radius={12} />
      </Skeleton>
    </View>
  );
};

/** The end of the combo, where another dish or another combo can be added. */
export const AddMore = memo((props: Props) => {
  const {styles} = useStyles(stylesheet);
  const {isLoading, addMoreState, dispatch} = props;
  if (isLoading) return <AddMoreSkeleton />;
  if (addMoreState === 'hidden') return null;
  if (addMoreState === 'expanded') return <AddMoreExpanded {...props} />;
  return (
    <View style={styles.button}>
      <ButtonDefault
        size="xl"
        buttonStyle="white"
        title={{text: t('addMore.button'), style: 'semibold'}}
        icon={{name: IconNames.linePlus16, position: 'left'}}
        onPress={() => dispatch(msgs.addMoreExpand())}
        prefixTestID="AddMore"
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  types: {...components.row, flexWrap: 'wrap', gap: paddings.x4},
  combo: {marginTop: paddings.x8},
  button: {paddingHorizontal: paddings.x8, paddingVertical: paddings.x4},
  skeleton: {...components.aic, justifyContent: 'center', height: 56},
}));

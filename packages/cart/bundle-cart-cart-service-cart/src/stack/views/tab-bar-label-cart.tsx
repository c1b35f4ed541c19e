import {Typography} from '@lmco/dsgn-sstm/views';
import {useGetOrderCartItemsTotal} from '@lmco/smodule-current-order/views';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';

type Props = {readonly selected: boolean; readonly title: string};

/** The label of the cart in a tab bar: the total of its products, or the title if it is empty. */
export const TabBarLabelCart = ({selected, title}: Props) => {
  const total = Math.round(useGetOrderCartItemsTotal() ?? 0);
  const Text = selected ? Typography.BodySBold : Typography.BodyS;
  return <Text>{total > 0 ? formatRoublesWithKopecks(total) : title}</Text>;
};

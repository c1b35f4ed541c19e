import type {ReactElement} from 'react';
import {ScrollView, StyleSheet} from 'react-native';

export type RecommendationListProps = {
  readonly title: string;
  /** Of the button that adds a product. */
  readonly buttonText: string;
  readonly ListHeaderComponent: ReactElement;
  readonly flags: {
    readonly place: string;
    readonly storeId: number;
    readonly trackAnalytics: boolean;
    readonly isFromSeeAllPage: boolean;
  };
};

// Awaits its feature: fmodule-recommendations-all itself. Until then only what stands above the goods shows.
export const RecommendationList = ({ListHeaderComponent}: RecommendationListProps) => (
  <ScrollView
    style={styles.list}
    contentContainerStyle={styles.content}
    bounces={false}
    overScrollMode="never"
  >
    {ListHeaderComponent}
  </ScrollView>
);

const styles = StyleSheet.create({list: {flex: 1}, content: {flexGrow: 1}});

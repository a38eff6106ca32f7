import { type ReactElement, useMemo, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { hasFailed } from '@/core/store/operation';
import { generateArrayWithUniqueObjectsByKey } from '@/core/utils/values';
import { stationsStyles } from '@/stations/components/styles';
import { useListEnd } from '@/ui/components/Footer';
import { RetryButton } from '@/ui/components/LoadStates';
import { Spinner } from '@/ui/components/Spinner';
import { ink } from '@/ui/theme/ink';

export interface Paging {
  pageSize: number;
  inProgress: boolean;
  errors: unknown;
  ask(page: number): void;
}

interface PagedListProps<Row> {
  /** The rows of all loaded pages. */
  rows: Row[];
  renderRow(row: Row, index: number): ReactElement;
  /** Without it the list is complete. */
  paging?: Paging;
}

/** Loads the next page when less than a screen of rows is left, until a page is empty. */
export function PagedList<Row extends { id: number }>(props: PagedListProps<Row>) {
  const { rows, renderRow, paging } = props;
  // New rides push a row on to the next page, so it may come twice.
  const data = useMemo(() => generateArrayWithUniqueObjectsByKey(rows, 'id'), [rows]);
  const listEnd = useListEnd();
  const askedAtLength = useRef(-1);
  const isFailed = paging !== undefined && !paging.inProgress && hasFailed(paging.errors);

  function askForMore() {
    if (!paging) return;
    askedAtLength.current = rows.length;
    // Counted from the loaded rows, so that a page that has failed is the next one again.
    paging.ask(Math.ceil(rows.length / paging.pageSize));
  }

  const colors = Colors.colors;
  return (
    <FlatList
      data={data}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item, index }) => renderRow(item, index)}
      contentContainerStyle={[stationsStyles(colors).list, listEnd]}
      showsVerticalScrollIndicator={false}
      onEndReachedThreshold={1}
      onEndReached={() => {
        if (!paging?.inProgress && askedAtLength.current !== rows.length) askForMore();
      }}
      ListFooterComponent={
        paging && (
          <View style={s.footer}>
            {paging.inProgress && <Spinner size={24} color={ink(colors)} />}
            {isFailed && <RetryButton onRetry={askForMore} />}
          </View>
        )
      }
    />
  );
}

const s = StyleSheet.create({
  footer: { height: 57, alignItems: 'center', justifyContent: 'center' },
});

import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useStage } from '@/ui/Stage';

import { Draggable } from './Draggable';
import { isLocal, MAX_PHOTOS, type GalleryItem } from './gallery-items';
import { cellAt, cellCount, gridHeight, tileOf } from './grid-layout';
import { AddTile, PhotoTile, SelfieNote } from './PhotoTile';

const GUTTER = 20;

interface PhotoActions {
  onMenu?: (id: string) => void;
  onRetry: (id: string) => void;
  /** Without it a running upload can't be cancelled. */
  onCancel?: (id: string) => void;
  onLift?: (id: string) => void;
  /** Without it photos can't be dragged. */
  onDrop?: (id: string, slot: number) => void;
}

interface PhotoGridProps extends PhotoActions {
  items: GalleryItem[];
  /** Cells to offer; never fewer than there are photos. */
  slots?: number;
  /** The member's identity is verified. */
  verified: boolean;
  onAdd: () => void;
  /** The photo being moved. */
  lifted?: string | null;
  /** The photo whose menu is open. */
  target?: string | null;
  testID?: string;
}

export function PhotoGrid({
  items,
  slots = MAX_PHOTOS,
  verified,
  onAdd,
  lifted,
  target,
  testID = 'photo',
  ...actions
}: PhotoGridProps) {
  // Until it is measured, the width that it has on most screens: nothing below it jumps.
  const [width, setWidth] = useState(useWindowDimensions().width - 2 * GUTTER);
  const cells = cellCount(items.length, slots);
  useStage(items.length, true);
  const free = Array.from({ length: cells - items.length }, (_, i) => items.length + i);
  const tile = tileOf(width);
  const checked = verified && items.at(0)?.status === 'approved';
  return (
    <View>
      <View
        testID={testID}
        onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width || width)}
        style={{ height: gridHeight(cells, tile) }}
      >
        {items.map((item, index) => (
          <PhotoCell
            key={item.key}
            item={item}
            index={index}
            gridWidth={width}
            checked={index === 0 && checked}
            lifted={item.id === lifted}
            target={item.id === target}
            testID={`${testID}-${index}`}
            {...actions}
          />
        ))}
        {free.map((index) => {
          const { x, y } = cellAt(index, tile);
          return (
            <View key={index} style={[styles.cell, tile, { start: x, top: y }]}>
              <AddTile selfieSlot={index === 0} onAdd={onAdd} testID={`${testID}-add-${index}`} />
            </View>
          );
        })}
      </View>
      {checked && <SelfieNote />}
    </View>
  );
}

interface PhotoCellProps extends PhotoActions {
  item: GalleryItem;
  index: number;
  gridWidth: number;
  checked: boolean;
  lifted: boolean;
  target: boolean;
  testID: string;
}

/** A component of its own, so that the progress of one photo draws no other again. */
function PhotoCell({
  item,
  index,
  gridWidth,
  onMenu,
  onRetry,
  onCancel,
  onLift,
  onDrop,
  ...look
}: PhotoCellProps) {
  const { id } = item;
  const saved = !isLocal(id);
  return (
    <Draggable
      index={index}
      tile={tileOf(gridWidth)}
      lifted={look.lifted}
      onLift={() => onLift?.(id)}
      onDrop={onDrop && saved ? (slot) => onDrop(id, slot) : undefined}
    >
      <PhotoTile
        {...look}
        item={item}
        n={index + 1}
        onMenu={onMenu && saved ? () => onMenu(id) : undefined}
        onRetry={() => onRetry(id)}
        onCancel={onCancel && (() => onCancel(id))}
      />
    </Draggable>
  );
}

const styles = StyleSheet.create({ cell: { position: 'absolute' } });

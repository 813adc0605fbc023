import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { TextInput, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import { DG } from '../glyphs/glyphs';
import { Icon } from '../Icon';
import { PressableScale } from '../PressableScale';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

import { keepsFocus, useInputLook } from './input-look';
import { FIELD_RADIUS, ring } from './rings';

interface SearchFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  label?: string;
  /** A quiet line under the field. */
  helper?: string;
  inSheet?: boolean;
  testID?: string;
  /** Replaces the emptying of the field. */
  onClear?: () => void;
  clearLabel?: string;
  autoFocus?: boolean;
  returnKeyType?: 'search' | 'done';
  onSubmit?: (text: string) => void;
  onFocusChange?: (focused: boolean) => void;
  maxLength?: number;
  ref?: Ref<TextInput>;
}

export function SearchField({
  value,
  onChangeText,
  placeholder,
  label = placeholder,
  helper,
  inSheet = false,
  testID,
  onClear,
  clearLabel,
  autoFocus,
  returnKeyType = 'search',
  onSubmit,
  onFocusChange,
  maxLength = 100,
  ref,
}: SearchFieldProps) {
  const { c } = useTheme();
  const { t, dir } = useI18n();
  const look = useInputLook(dir);
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => input.current as TextInput, []);
  const [focused, setFocused] = useState(false);

  const changeFocus = (now: boolean) => {
    setFocused(now);
    onFocusChange?.(now);
  };
  const clear = () => {
    if (onClear) onClear();
    else onChangeText('');
    input.current?.focus();
  };

  return (
    <View style={{ gap: 6 }}>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 10,
          minHeight: inSheet ? 50 : 48,
          paddingStart: 14,
          paddingEnd: value ? 6 : 14,
          borderRadius: FIELD_RADIUS,
          borderWidth: 1,
          borderColor: c.edge,
          backgroundColor: inSheet ? c.canvas : c.raised,
        }}
      >
        {focused && <View style={ring(c.focus, 2)} />}
        <Icon as={DG.search} size={18} color="fg2" />
        <TextInput
          {...look.props}
          ref={input}
          value={value}
          onChangeText={onChangeText}
          placeholder={placeholder}
          autoFocus={autoFocus}
          autoCorrect={false}
          maxLength={maxLength}
          returnKeyType={returnKeyType}
          onSubmitEditing={(event) => onSubmit?.(event.nativeEvent.text)}
          onFocus={() => changeFocus(true)}
          onBlur={() => changeFocus(false)}
          role="searchbox"
          accessibilityLabel={label}
          accessibilityHint={helper}
          testID={testID}
          style={[look.style, { fontSize: 15, paddingVertical: 11, paddingHorizontal: 0 }]}
        />
        {value !== '' && (
          <PressableScale
            {...keepsFocus}
            accessibilityLabel={clearLabel ?? t('search.clear')}
            onPress={clear}
            hitSlop={6}
            testID={testID && `${testID}-clear`}
            style={{
              width: 32,
              height: 32,
              borderRadius: 16,
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: c.fill,
            }}
          >
            <Icon as={DG.close} size={16} color="fg2" />
          </PressableScale>
        )}
      </View>
      {helper && (
        <Txt v="hint" color="fg3" testID={testID && `${testID}-helper`} style={{ paddingHorizontal: 4 }}>
          {helper}
        </Txt>
      )}
    </View>
  );
}

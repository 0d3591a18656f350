/**
 * The vocabularies of the industrial platform, as the backend numbers and names them: object types, devices, dashboards,
 * programs, reports. The functions are marked so that a build leaves out the tables that nobody reads.
 */

/** The words of one or more texts: a table of hundreds of names is easier to read so. */
type Words<Text extends string, Found = never> = Text extends `${infer Word} ${infer Rest}`
  ? Words<Rest, Found | Word>
  : Found | Text;

/* @__NO_SIDE_EFFECTS__ */
function frozen<const T extends object>(table: T): Readonly<T> {
  // Object.freeze reaches only the outermost object, which is why nested tables and arrays are
  // passed through frozen one by one. The const type parameter keeps literal types such as 'mA' or
  // 362 instead of widening them to string or number.
  return Object.freeze(table);
}

/* @__NO_SIDE_EFFECTS__ */
function listed<const Texts extends readonly string[]>(...texts: Texts): readonly Words<Texts[number]>[] {
  // Joining with a space keeps the last word of one text apart from the first of the next: 'A B'
  // and 'C' give A, B, C. Words must be separated by exactly one space, with none at either end,
  // since an extra space would produce an empty entry and move the following words up by one.
  return Object.freeze(texts.join(' ').split(' ') as Words<Texts[number]>[]);
}

/** From each name to its place, counted from 0. */
/* @__NO_SIDE_EFFECTS__ */
function numbered<const Texts extends readonly string[]>(
  ...texts: Texts
): Readonly<Record<Words<Texts[number]>, number>> {
  // The order of the words is the data: 'Widget MachineInput' gives Widget 0 and MachineInput 1,
  // and a second text goes on counting where the first stopped. Inserting or removing a word
  // renumbers all that follow, so a new one belongs at the end. A repeated word would keep its
  // last place.
  const places = listed(...texts).map((name, place) => [name, place]);
  // Object.fromEntries forgets which keys exist; the cast brings the names back, so that a
  // misspelled one fails to compile.
  return Object.freeze(Object.fromEntries(places) as Record<Words<Texts[number]>, number>);
}

/* @__NO_SIDE_EFFECTS__ */
function inverted(table: Readonly<Record<number, number>>): Readonly<Record<number, number>> {
  // Object.entries returns keys as strings, hence Number(key). The values have to be distinct: if
  // two keys shared one, the later entry would overwrite the earlier.
  return frozen(Object.fromEntries(Object.entries(table).map(([key, value]) => [value, Number(key)])));
}

/** Where the values of a data input come from, among others. */
export const ObjectTypes = frozen({
  otDevice: 1,
  otWidget: 2,
  otSlavePin: 9,
  /** Calculated from other data inputs. */
  otMachineInput: 10,
  otGateway: 13,
  otLocalVariable: 17,
  otWidgetAdapter: 18,
  otHistoricalDatapoint: 19,
  otManualEntry: 20,
  otBackend: 21,
  otModule: 25,
  otLocalVariableV2: 26,
  otIndustrialDeviceDiagnostic: 31,
});

// Inputs and outputs

export const AnalogInputTypes = listed('AI_CURRENT AI_VOLTAGE');
/**
 * The type knows the set of words but not their order, so the compiler does not notice when AO_OFF
 * leaves index 0 or AO_CURRENT_PLC index 4.
 */
export const AnalogOutputTypes = listed('AO_OFF AO_VOLTAGE AO_CURRENT AO_VOLTAGE_PLC AO_CURRENT_PLC');
export const DigitalInputOutputTypes = listed('DIO_INPUT DIO_OUTPUT_OPEN DIO_OUTPUT_CLOSED DIO_OUTPUT_PLC DIO_COUNTER');
/**
 * Goes from index to name, and the table below from name to index: 8 is GallonsPerMinute and
 * GallonsPerMinute is 8. The words are written out twice, so a change has to be made in both.
 */
export const MachineInputUnits = listed(
  'Custom PSI Feet Inches Meters Kilometers Grams Gallons GallonsPerMinute MillimetersPerSecond InchesPerSecond',
);
export const MachineInputUnitsEnum = numbered(
  'Custom PSI Feet Inches Meters Kilometers Grams Gallons GallonsPerMinute MillimetersPerSecond InchesPerSecond',
);
export const PumpInputSourceTypes = numbered('Widget MachineInput');
/**
 * WIDGET stands in a text of its own but continues the count, which makes it 7 after
 * LOCAL_VARIABLE_V2 at 6.
 */
export const MachineOutputTypes = numbered(
  'INVALID SLAVE_PIN LOCAL_VARIABLE GATEWAY_CHANNEL_ANALOG GATEWAY_CHANNEL_DIGITAL REST_API LOCAL_VARIABLE_V2',
  'WIDGET',
);

/** The symbols of the units in which a widget measures. */
export const WidgetUnits = frozen({
  Celsius: '°C',
  Fahrenheit: '°F',
  Humidity: '%',
  InchesPerSec: 'inches/s',
  MilliAmp: 'mA',
  MmPerSec: 'mm/s',
  Power: 'W',
  Volt: 'V',
});

/**
 * These lists stand apart because several object stats share them: 206 and 365 point to this same
 * frozen array. They must be defined before the table below, which reads them as the module loads.
 */
const vibrationUnits = frozen([WidgetUnits.MmPerSec, WidgetUnits.InchesPerSec]);
/**
 * Fahrenheit comes first here, although WidgetUnits names Celsius first; the order of the array is
 * independent of that table.
 */
const temperatureUnits = frozen([WidgetUnits.Fahrenheit, WidgetUnits.Celsius]);
const humidityUnits = frozen([WidgetUnits.Humidity]);
const powerUnits = frozen([WidgetUnits.Power]);

/** From an object stat to the units that are offered for it. */
export const WidgetObjectStatTypesToWidgetUnits = frozen({
  206: vibrationUnits,
  362: temperatureUnits,
  363: humidityUnits,
  364: temperatureUnits,
  365: vibrationUnits,
  366: frozen([]),
  401: powerUnits,
  402: powerUnits,
  403: powerUnits,
  404: powerUnits,
});

/** From a widget stat type to the object stat of the widget's adapter. */
export const WidgetStatTypesToWidgetAdapterObjectStatTypes = frozen({
  2: 362,
  24: 363,
  27: 364,
  42: 398,
  43: 399,
  44: 400,
  46: 401,
  47: 402,
  48: 403,
  49: 404,
  100: 365,
  103: 366,
  104: 206,
});
/**
 * Leads back from the adapter's object stat to the widget stat type, for instance from 362 to 2
 * and from 206 to 104. Nothing is lost, because no object stat occurs twice in the table above.
 * Its type accepts any number as a key, yet a stat that is not listed gives undefined.
 */
export const WidgetAdapterObjectStatTypesToWidgetStatTypes = inverted(WidgetStatTypesToWidgetAdapterObjectStatTypes);

/** Takes one velocity out of a number that holds three, of 20 bits each: x in the highest, z in the lowest. */
const velocity = {
  x: '((x & 0x0FFFFF0000000000) >> 40)',
  y: '((x & 0x000000FFFFF00000) >> 20)',
  z: '(x & 0x00000000000FFFFF)',
};
/**
 * Only the text of a formula, put together from the three extractions; max is written for two
 * arguments, hence the nesting. The masks reach up to bit 59, so whatever evaluates it needs
 * integers wider than the 32 bits of JavaScript's own bitwise operators. With x 3000, y 12700 and
 * z 500 it gives 12700 micrometres per second, which the presets below turn into 12.7 mm/s by
 * dividing by 1000, or 0.5 inches/s by dividing by 25400.
 */
const highestVelocity = `max(max(${velocity.x}, ${velocity.y}), ${velocity.z})`;

/** How a raw value `x` becomes one for people. */
export const FormulaPresets = frozen({
  Default: 'x',
  MicroAmpToMilliAmp: 'x / 1000',
  MilliCToC: 'x / 1000',
  MilliCToF: '(x / 1000 * 9/5) + 32',
  MilliVoltToVolt: 'x / 1000',
  VrmsToTotalInchesPerSec: `${highestVelocity} / 25400`,
  VrmsToTotalMmPerSec: `${highestVelocity} / 1000`,
  VrmsToXInchesPerSec: `${velocity.x} / 25400`,
  VrmsToXMmPerSec: `${velocity.x} / 1000`,
  VrmsToYInchesPerSec: `${velocity.y} / 25400`,
  VrmsToYMmPerSec: `${velocity.y} / 1000`,
  VrmsToZInchesPerSec: `${velocity.z} / 25400`,
  VrmsToZMmPerSec: `${velocity.z} / 1000`,
});

/** The numbers of single measured values that are known here; the backend has some forty more. */
export const ObjectStats = frozen({
  osInvalid: 0,
  osWFftSpectra: 206,
  osMMachineInput: 350,
  osWATemperature: 362,
  osWARelativeHumidity: 363,
  osWAThermistorTemperature: 364,
  osWAVrmsXyzUmPerSec: 365,
  osWADoorClosed: 366,
  osWAEkmPower1: 401,
  osWAEkmPower2: 402,
  osWAEkmPower3: 403,
  osWAEkmPowerTotal: 404,
  osDDigitalInputSlot0Input0: 10_000,
  osDDigitalOutputSlot0Input0: 10_768,
  osDAnalogInputCurrentUaSlot0Input0: 11_536,
  osDAnalogInputVoltageMvSlot0Input0: 11_920,
  osDAnalogOutputCurrentUaSlot0Input0: 12_304,
  osDAnalogOutputVoltageMvSlot0Input0: 12_560,
  osDCounterCountMVSlot0Input0: 15_888,
  osDCounterCountMVSlot5Input7: 15_935,
});

// Devices on the gateway and their protocols

export const ModbusFunctionCodes = listed(
  'FCINVALID READ_COILS READ_DISCRETE_INPUTS READ_HOLDING_REGISTERS READ_INPUT_REGISTERS WRITE_SINGLE_COIL',
  'WRITE_SINGLE_REGISTER WRITE_MULTIPLE_COILS WRITE_MULTIPLE_REGISTERS MASK_WRITE_REGISTER',
);
/**
 * Not interchangeable with ModbusTypes below: the first three places agree, but MODBUS_RTU_TCP is
 * 8 here while RTU_TCP is 3 there.
 */
export const SlaveDeviceTypes = numbered(
  'MODBUS_RTU MODBUS_ASCII MODBUS_TCP ETHERNET_IP OPC_UA MQTT SERIAL ROC MODBUS_RTU_TCP CANBUS S7',
);
/**
 * Digits within a name say nothing about its number: PLC5 is 7 and MICRO800 is 6.
 */
export const EipCpuTypes = numbered('SLC MLGX1100 CONTROL_LOGIX COMPACT_LOGIX GUARD_LOGIX MICROLOGIX MICRO800 PLC5');
export const RocTypes = numbered('TCP ROC_SERIAL');
/**
 * The digits are part of the names here too, and easy to mistake for the value: ROCINT8 is 6,
 * while 8 is ROCINT32.
 */
export const TlpTypes = numbered(
  'ROCINVALID ROCAC10 ROCAC20 ROCAC30 ROCBIN ROCFL ROCINT8 ROCINT16 ROCINT32 ROCTLP ROCUINT8 ROCUINT16',
  'ROCUINT32',
);
/**
 * Counted separately from TlpTypes, so the same width has another number: S7INT16 is 2, ROCINT16
 * is 7.
 */
export const S7DataTypes = numbered('S7BOOL S7INT8 S7INT16 S7INT32 S7UINT8 S7UINT16 S7UINT32 S7FLOAT32');
export const S7OperandTypes = numbered('S7INPUT S7OUTPUT S7MEMORY S7DATABASE');
export const SerialProtocolTypes = numbered('RS485 RS232');
export const LocalServerRegisterDataTypes = numbered(
  'OBJECT_STAT PIN_ANALOG_INPUT PIN_ANALOG_OUTPUT PIN_DIGITAL_INPUT PIN_DIGITAL_OUTPUT DATA_INPUT DATA_OUTPUT',
);
/**
 * DATA_OUTPUT is 3 as a protocol but 6 as a register data type in the table above, so a value has
 * to be read with the table of its own field.
 */
export const LocalServerRegisterConnectionProtocols = numbered('REST MODBUS MQTT DATA_OUTPUT');
export const ModbusTypes = numbered('RTU ASCII TCP RTU_TCP');

/** Kinds of channel of a gateway's module. */
export const IoModuleChannelTypes = numbered(
  'ANALOG_IN ANALOG_OUT DIGITAL_IN DIGITAL_OUT DIGITAL_IN_OUT DIGITAL_IN_OUT_COUNTER',
);

/** Channels of a gateway's module, by its product number. */
export const IndustrialGatewayIoModules = frozen({
  34: frozen({
    AnalogInputCount: 4,
    AnalogOutputCount: 2,
    DigitalInputCount: 0,
    DigitalOutputCount: 0,
    DigitalIoCount: 6,
    CounterCount: 0,
    DigitalIoBankCount: 0,
  }),
  49: frozen({
    AnalogInputCount: 12,
    AnalogOutputCount: 8,
    DigitalInputCount: 12,
    DigitalOutputCount: 12,
    DigitalIoCount: 12,
    CounterCount: 8,
    DigitalIoBankCount: 0,
  }),
  61: frozen({
    AnalogInputCount: 8,
    AnalogOutputCount: 4,
    DigitalInputCount: 16,
    DigitalOutputCount: 16,
    DigitalIoCount: 16,
    CounterCount: 16,
    DigitalIoBankCount: 2,
  }),
});

/** What a gateway reports about itself, by the name of its model. */
export const IndustrialGatewayAvailableDiagnosticTypesByName = frozen({
  'IG-Mobile': frozen(['BatteryLevel', 'EngineState', 'ConnectionState']),
  'IG-Cabinet': frozen(['AmbientTemperature', 'ConnectionState']),
  'IG-Rail': frozen(['ConnectionState']),
  'IG-Compact': frozen(['ConnectionState']),
});

// Control programs

export const PlcVariableTypes = numbered(
  'VARIABLE_INPUT VARIABLE_OUTPUT LOCAL_VARIABLE GATEWAY_DIGITAL_INPUT GATEWAY_DIGITAL_OUTPUT',
  'GATEWAY_ANALOG_INPUT GATEWAY_ANALOG_OUTPUT INTERNAL SEND_OUTPUT',
);
/**
 * LOCAL_VARIABLE is 6 here and 2 in PlcVariableTypes, so a number cannot be carried from one table
 * to the other.
 */
export const PlcLocalVariableTypesEnum = numbered(
  'ANALOG_INPUT ANALOG_OUTPUT DIGITAL_INPUT DIGITAL_OUTPUT DATA_INPUT DATA_OUTPUT LOCAL_VARIABLE',
);
export const ControlProgramTypesEnum = numbered('STRUCTURED_TEXT LADDER_DIAGRAM');
export const LadderRungNodeTypesEnum = numbered('COMPONENT SPLIT JOIN START END');
/**
 * The keys of LadderExplicitBlocks repeat these numbers as literals, so reordering the words would
 * silently put its blocks under the wrong type. FUNCTION_BLOCK, number 2, is absent there because
 * its blocks are told apart by reference instead.
 */
export const LadderComponentTypesEnum = numbered('CONTACT COIL FUNCTION_BLOCK COMPARE MATH IS_NAN EDGE');
export const LadderComponentOptionsComparatorEnum = numbered(
  'EQUAL NOT_EQUAL GREATER_THAN GREATER_THAN_OR_EQUAL LESS_THAN LESS_THAN_OR_EQUAL',
);
export const LadderComponentParameterTypesEnum = numbered('INPUT OUTPUT EXPRESSION OUTPUT_OPTIONAL');

/**
 * From a parameter's name to the name of its kind. Unknown kinds fail to compile, and the order in
 * which the keys are written becomes the order of ParameterList.
 */
type Parameters = Readonly<Record<string, keyof typeof LadderComponentParameterTypesEnum>>;

/* @__NO_SIDE_EFFECTS__ */
function ladderBlock(
  name: string,
  type: keyof typeof LadderComponentTypesEnum,
  parameters: Parameters,
  options: Readonly<Record<string, string>> = {},
) {
  // Replaces the name of each kind by its number: { EXPRESSION: 'EXPRESSION', OUTPUT: 'OUTPUT' }
  // becomes a list with Accepts 2 and then 1. The capital in Name is deliberate, since the
  // variable doubles as the property name.
  const list = Object.entries(parameters).map(([Name, kind]) =>
    frozen({ Name, Accepts: LadderComponentParameterTypesEnum[kind] }),
  );
  // The list and the options are frozen separately because the outer freeze does not reach them.
  // That also freezes the object that the caller passed as options; the default is a new empty
  // object for each call.
  return frozen({
    Name: name,
    Type: LadderComponentTypesEnum[type],
    ParameterList: frozen(list),
    DefaultOptions: frozen(options),
  });
}

/* @__NO_SIDE_EFFECTS__ */
function functionBlocks<Reference extends string>(
  blocks: Readonly<Record<Reference, { readonly name: string; readonly parameters: Parameters }>>,
) {
  // Each key serves twice, as the key of the table and as FunctionBlockReference in the options,
  // so the two cannot drift apart. FIRST_SCAN, for example, becomes a block of Type 2 with an
  // empty ParameterList and 'FIRST_SCAN' as its reference, which is what distinguishes it from the
  // other blocks of Type 2.
  const rows = Object.entries<{ readonly name: string; readonly parameters: Parameters }>(blocks).map(
    ([FunctionBlockReference, { name, parameters }]) => [
      FunctionBlockReference,
      ladderBlock(name, 'FUNCTION_BLOCK', parameters, { FunctionBlockReference }),
    ],
  );
  // The cast restores the references as known keys, so LadderFunctionBlocks.LREAL_PID is typed and
  // an unknown reference is rejected.
  return frozen(Object.fromEntries(rows) as Record<Reference, ReturnType<typeof ladderBlock>>);
}

/** The blocks of a ladder diagram that have a component type of their own, by that type. */
export const LadderExplicitBlocks = frozen({
  0: ladderBlock('Contact', 'CONTACT', { INPUT: 'INPUT' }),
  1: ladderBlock('Coil', 'COIL', { OUTPUT: 'OUTPUT' }),
  3: ladderBlock('Compare', 'COMPARE', { A: 'INPUT', B: 'INPUT' }),
  4: ladderBlock('Math', 'MATH', { EXPRESSION: 'EXPRESSION', OUTPUT: 'OUTPUT' }),
  5: ladderBlock('Is-NaN', 'IS_NAN', { INPUT: 'INPUT' }),
  6: ladderBlock('Edge-Trigger', 'EDGE', {}),
});

/** The other blocks of a ladder diagram, by their reference. */
export const LadderFunctionBlocks = functionBlocks({
  CONTROL_2POINT: {
    name: '2-Point',
    parameters: { LEVEL: 'INPUT', HIGH_SETPOINT: 'INPUT', LOW_SETPOINT: 'INPUT', DIRECTION: 'OUTPUT_OPTIONAL' },
  },
  FIRST_SCAN: { name: 'First Scan', parameters: {} },
  LREAL_COUNT: {
    name: 'Counter',
    parameters: {
      STEP_BY: 'INPUT',
      PRESET: 'INPUT',
      RESET: 'INPUT',
      ACC: 'OUTPUT_OPTIONAL',
      DONE: 'OUTPUT_OPTIONAL',
    },
  },
  LREAL_MOVE: { name: 'Move', parameters: { INPUT: 'INPUT', OUTPUT: 'OUTPUT' } },
  LREAL_PID: {
    name: 'PID',
    parameters: {
      PROCESS_VAR: 'INPUT',
      SETPOINT: 'INPUT',
      KP: 'INPUT',
      KI: 'INPUT',
      KD: 'INPUT',
      CONTROL_VAR: 'OUTPUT_OPTIONAL',
    },
  },
  LREAL_RTC: {
    name: 'Real-Time Clock',
    parameters: { CURRENT: 'OUTPUT_OPTIONAL', CURRENT_DATE: 'OUTPUT_OPTIONAL', CURRENT_TIME: 'OUTPUT_OPTIONAL' },
  },
  LREAL_TON: {
    name: 'Timer On-Delay',
    parameters: { PRESET: 'INPUT', ELAPSED: 'OUTPUT_OPTIONAL', DONE: 'OUTPUT_OPTIONAL' },
  },
  LREAL_TP: {
    name: 'Pulse Timer',
    parameters: { PRESET: 'INPUT', ELAPSED: 'OUTPUT_OPTIONAL', PULSE: 'OUTPUT_OPTIONAL' },
  },
  TOTALIZER: {
    name: 'Totalizer',
    parameters: {
      PROCESS_VAR: 'INPUT',
      CUTOFF: 'INPUT',
      DEFAULT: 'INPUT',
      TARGET: 'INPUT',
      TOTAL: 'OUTPUT_OPTIONAL',
    },
  },
});

// Vision programs

export const VisionHistogramThresholdModes = numbered('PERCENTAGE PIXEL_COUNT');
/**
 * EXPIRATION_DATE is 1 among these types but 11 among the step types, where it is a step in its
 * own right.
 */
export const VisionOcrTypes = numbered('TEXT_MATCH EXPIRATION_DATE TRAINED_TEXT TRAINED_TEXT_EXPIRATION_DATE');
/**
 * Agrees with VisionStepTypes only in part: MATCH, OCR and HISTOGRAM are 3, 4 and 5 in both, but
 * BARCODE is 1 here and 2 there, and COUNT is 2 here and 8 there.
 */
export const VisionProgramTypes = numbered('UNKNOWN BARCODE COUNT MATCH OCR HISTOGRAM MULTISTEP');
/**
 * Written out with explicit numbers because the sequence has gaps, at 6 and from 12 to 16, which a
 * table counted by place cannot express.
 */
export const VisionStepTypes = frozen({
  UNKNOWN: 0,
  FIXTURE: 1,
  BARCODE: 2,
  MATCH: 3,
  OCR: 4,
  HISTOGRAM: 5,
  BOOLEAN_LOGIC: 7,
  COUNT: 8,
  CLAHE: 9,
  UNSHARP_MASK: 10,
  EXPIRATION_DATE: 11,
  FIND_RECTS: 17,
  FIND_CIRCLES: 18,
  FIND_BLOBS: 19,
  EXTRACT_CHANNEL: 20,
  DISTANCE_CHECK: 21,
  ANGLE_CHECK: 22,
  FIND_EDGE: 23,
  COLOR_FILTER: 24,
  COLOR_MATCH: 25,
  MATCH_TEMPLATE: 26,
  POLYLINE: 27,
  PREPROCESSOR_FILTER: 28,
  CALIPER: 29,
});

// Dashboards

export const AxisScaleTypes = listed('Linear Log');
/**
 * Gives the place of each word in the list above, Linear 0 and Log 1; the two have to keep the
 * same order.
 */
export const AxisScaleTypeEnum = numbered('Linear Log');
/**
 * The index runs on through the texts: DoubleStatusLight is at 9 and Slider at 20, so moving a
 * word between lines matters only if it changes the overall order.
 */
export const DashboardComponentTypes = listed(
  'LineGraph DigitalOutputButton ModbusOutputButton SingleValue ProgressBar Symbol Text Image SingleStatusLight',
  'DoubleStatusLight Toggle Button MesLine Waterfall Map Table BarGraph HmiIframe Gauge EmbeddedAssetReport',
  'Slider InteractiveReport ControlForm Logo Alarms',
);
export const DashboardComparatorTypes = listed('Last Min Max Average Sum');
/**
 * Has no counterpart to NOT_EQUAL, so its indexes differ from the comparators of a ladder diagram:
 * GreaterThan is at 1, GREATER_THAN is 2.
 */
export const DashboardOperationTypes = listed('Equal GreaterThan GreaterThanOrEqual LessThan LessThanOrEqual');
export const DashboardButtonTypes = listed('Configured Prompt WithPresets');
export const DashboardToggleTypes = listed('Toggle DualButton');
export const DashboardSymbolTypes = listed('Tank');
export const DashboardReportTypeEnum = numbered('Asset DataInput FaultCodes');
export const DashboardTypes = listed('CloudHmi LocalHmi CloudGraphical');
/**
 * There is no fixed offset to the icons in GraphicalComponentTypesEnum: Diamond comes before
 * Square here, as 2 and 3, but there the square is 6 and the diamond 7. Converting between the two
 * has to go by name.
 */
export const GraphicalDashboardDynamicIconTypesEnum = numbered(
  'Pump Circle Diamond Square ShutoffValve ControlValve ManualValve AirReleaseValve LiftStation BoosterStation',
  'DiffuserHead Decanter BackflowPreventionDevice FlowMeter HeatExchanger Filter Regulator CheckValve',
  'AxialCompressor AirCooler Generator CentrifugalCompressor Condensor Turbine ReciprocationCompressor',
  'RotaryCompressor Fan4Blade Fan3Blade Motor VacuumPump Electricity Water Fire DrumTank ShutoffValve3Way',
  'ControlValve3Way',
);
export const GraphicalDashboardLinkTerminalTypesEnum = numbered('Arrow Terminal');
export const GraphicalDashboardMeterTypesEnum = numbered(
  'Horizontal Vertical BasicTank FiltrationTank ConeTank TankWithMixer ElevatedTankNoMixer',
  'HorizontalTankNoMixer LowElevationTankWithMixer HighElevationTankWithMixer HighElevationTankNoMixer',
  'WaterReservoir WaterTower Clarifier FlocculationBasin SedimentationBasin Digester',
);
export const GraphicalDashboardLinkColorTypesEnum = numbered('Blue Green Gray');
export const GraphicalDashboardYAxisScaleTypesEnum = numbered('Linear Log');
/**
 * Arrow is 1 as a type of link but 0 as a type of link terminal.
 */
export const GraphicalDashboardLinkTypesEnum = numbered('Default Arrow');

/** Component types of a graphical dashboard. */
export const GraphicalComponentTypesEnum = numbered(
  'terminal.arrow terminal.label component.text component.gauge component.dynamicIcon.pump',
  'component.dynamicIcon.circle component.dynamicIcon.square component.dynamicIcon.diamond',
  'component.dynamicIcon.manualValve component.dynamicIcon.airReleaseValve component.dynamicIcon.liftStation',
  'component.dynamicIcon.boosterStation component.dynamicIcon.diffuserHead component.dynamicIcon.decanter',
  'component.dynamicIcon.backflowPreventionDevice component.dynamicIcon.flowMeter component.meter',
  'component.meter.filtrationTank component.meter.coneTank component.meter.tankWithMixer',
  'component.meter.elevatedTankNoMixer component.meter.horizontalTankNoMixer component.meter.elevatedTankMixer',
  'component.meter.highElevationTankMixer component.meter.highElevationTank component.meter.waterReservoir',
  'component.meter.waterTower component.meter.clarifier component.meter.flocculationBasin',
  'component.meter.sedimentationBasin component.meter.digester component.tankMeter component.singleValue',
  'component.shutoffValve component.controlValve component.barChart component.discreteChart component.lineChart',
  'component.table component.toggle component.button component.dropdownSelect component.slider',
  'component.dynamicIcon.airCooler component.dynamicIcon.heatExchanger component.dynamicIcon.filter',
  'component.dynamicIcon.regulator component.dynamicIcon.checkValve component.dynamicIcon.axialCompressor',
  'component.dynamicIcon.generator component.dynamicIcon.centrifugalCompressor component.dynamicIcon.condensor',
  'component.dynamicIcon.turbine component.dynamicIcon.reciprocationCompressor',
  'component.dynamicIcon.rotaryCompressor component.dynamicIcon.fan4Blade component.dynamicIcon.fan3Blade',
  'component.dynamicIcon.motor component.dynamicIcon.vacuumPump component.dynamicIcon.electricity',
  'component.dynamicIcon.water component.dynamicIcon.fire component.dynamicIcon.drumTank',
  'component.dynamicIcon.shutoffValve3Way component.dynamicIcon.controlValve3Way component.controlForm',
  'component.logo component.alarms',
);

// Assets, their reports and alerts

export const MachinesReportSummaryFunctions = listed(
  'AVERAGE MIN MAX TOTAL LAST_DATAPOINT RATE_TOTALIZER NO_SUMMARY_FUNCTION ANALOG_DIGITAL_DOWNTIME',
  'TIME_TRIGGERED_DOWNTIME ANALOG_DIGITAL_UPTIME TIME_TRIGGERED_TO_ANALOG CUMULATIVE_SUM CUMULATIVE_RUNTIME',
  'RATIO_RUNTIME LAST_REPORTED_MS',
);
/**
 * Repeats the words of the list above in the same order, from AVERAGE at 0 to LAST_REPORTED_MS at
 * 14. The reverse lookup at the end of the file is built from that list, so a word added to just
 * one of them would make the two directions disagree.
 */
export const MachinesReportSummaryFunctionsEnum = numbered(
  'AVERAGE MIN MAX TOTAL LAST_DATAPOINT RATE_TOTALIZER NO_SUMMARY_FUNCTION ANALOG_DIGITAL_DOWNTIME',
  'TIME_TRIGGERED_DOWNTIME ANALOG_DIGITAL_UPTIME TIME_TRIGGERED_TO_ANALOG CUMULATIVE_SUM CUMULATIVE_RUNTIME',
  'RATIO_RUNTIME LAST_REPORTED_MS',
);
export const AssetTreeNodeTypesEnum = numbered('NodeTypeAsset NodeTypeDataInput NodeTypeDataOutput');
export const AssetLocationTypesEnum = numbered('POINT ADDRESS DATA_INPUT');
export const AssetReportFilterTypesEnum = numbered('NUMBER STRING');
/**
 * Ordered differently from the comparators of a ladder diagram: NOT_EQUAL is 5 here and 1 there,
 * although greater-or-equal is 3 in both.
 */
export const AssetReportNumberFilterComparatorEnum = numbered(
  'EQUAL GREATER LESS GREATER_OR_EQUAL LESS_OR_EQUAL NOT_EQUAL',
);
/**
 * DEPRECATED_COLORS holds place 0, which makes RED 1 and WHITE 11; without it each colour would
 * move down by one.
 */
export const AlertConditionColorEnum = numbered(
  'DEPRECATED_COLORS RED ORANGE YELLOW GREEN CYAN BLUE PURPLE MAGENTA BROWN GRAY WHITE',
);

/**
 * A second name for the same frozen object, not a copy.
 */
export const SummaryFunctionNamesToValues = MachinesReportSummaryFunctionsEnum;
/**
 * Spreading the array into an object turns its indexes into keys, so 0 leads to 'AVERAGE' and 14
 * to 'LAST_REPORTED_MS'. The result has no length and no array methods.
 */
export const SummaryFunctionValuesToNames = frozen({ ...MachinesReportSummaryFunctions });

/**
 * The asterisk belongs to the value, so a comparison with the name has to include it.
 */
export const AssetReportReservedMetadataTypeToName = frozen({ LAST_REPORTED_TIME: 'Last Reported Time*' });

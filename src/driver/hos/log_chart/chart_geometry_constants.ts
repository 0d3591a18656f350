/** The measures of the log chart, in units of its own: a chart of 24 hours and four rows is 37 by 7.4 of them. */

export const marginLeftInUnits = 2;
export const labelColumnWidthInUnits = 1;
export const hourWidthInUnits = 1.25;
export const timeInStatusColumnWidthInUnits = 2;
export const marginRightInUnits = 2;

export const marginTopInUnits = 0;
export const labelRowHeightInUnits = 1;
export const chartRowHeightInUnits = 1.1;
export const marginBottomInUnits = 2;

export const mediumStrokeWidthInUnits = 0.075;
export const heavyStrokeWidthInUnits = 0.125;

export const textSizeInUnits = 0.75;
/** From the lower edge of a row to the baseline of a text in its middle. */
export const textVerticalOffsetForCentering = -0.255;
export const marginBelowHourLabelsInUnits = 0.3;
export const labelColumnTextRightXInUnits = 2.6;
export const timeInStatusColumnTextLeftDistanceFromChartInUnits = 0.4;

export const annotationCapRadiusInUnits = 0.25;
export const annotationTopCapWidthInUnits = 3.5;
export const annotationTopCapHeightInUnits = 1.25;
export const annotationBottomCapWidthInUnits = 0.6;
export const annotationBottomCapHeightInUnits = 0.5;
export const annotationVerticalStrokeWidth = 0.125;

export const annotationOpacity = 1;
export const annotationShadedRectOpacity = 0.4;
/** While one violation is selected: its ranges, and those of all others. */
export const annotationSelectedShadedRectOpacity = 0.9;
export const annotationUnselectedShadedRectOpacity = 0.1;

interface LabelFeatures {
  readonly hasRiskFactorLabelGroups: boolean;
}

/** Holds whether the organization groups its labels by risk factor. The driver app never sets it. */
class LabelFeatureStore {
  private hasRiskFactorLabelGroups = false;
  private readonly listeners = { change: new Set<() => void>() };

  on(event: 'change', listener: () => void): void {
    this.listeners[event].add(listener);
  }

  setFeatures({ hasRiskFactorLabelGroups }: LabelFeatures): void {
    this.hasRiskFactorLabelGroups = hasRiskFactorLabelGroups;
    for (const listener of this.listeners.change) listener();
  }

  getFeatures(): LabelFeatures {
    return { hasRiskFactorLabelGroups: this.hasRiskFactorLabelGroups };
  }
}

export const LabelConfigStore = new LabelFeatureStore();

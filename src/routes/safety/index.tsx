export { SafetyCenter as default } from '@/safety/centre/SafetyCenter';

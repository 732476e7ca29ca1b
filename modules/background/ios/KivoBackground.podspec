Pod::Spec.new do |s|
  s.name           = 'KivoBackground'
  s.version        = '1.0.0'
  s.summary        = 'Work that goes on after the rider has left the app'
  s.author         = 'Torvan'
  s.homepage       = 'https://localhost'
  s.license        = 'Proprietary'
  s.platforms      = { :ios => '16.4' }
  s.swift_version  = '5.9'
  s.source         = { :path => '.' }
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files   = '**/*.swift'
  # The app's own code imports it by name.
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
